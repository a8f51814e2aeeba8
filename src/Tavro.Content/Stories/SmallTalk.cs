/*
 * Chooses one line of small talk for a townsperson, from texts kept in the code under short keys
 * such as an hour, the rain, a chapter, an errand or a number of hearts. Pick asks Moments which
 * keys hold now, swaps them for a greeting on the first talk of a day, gathers that person's lines
 * under those keys and takes one at random. Moments reads the milestones, weather, hour and
 * errands, and asks GetMood whether Nana or Magda has changed character. The texts are static and
 * parsed once, while each instance remembers whom it has greeted and what each person said last.
 * Keys are plain strings, so the texts and the code that builds the keys must agree letter for
 * letter.
 */
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;

namespace Tavro.Content.Stories;

/// <summary>
/// What people say when nothing is the matter: by the hour, the weather, what has happened, and how well they know the players.
/// </summary>
internal sealed class SmallTalk
{
    /// <summary>A word for the moment, then what is said. "before:" and "after:" go with an errand.</summary>
    private static readonly Dictionary<string, string> _texts = new()
    {
        [Wren] = """
            dawn                    We open at seven. Please queue inside your own house.
            day                     I filed the sea. Under "W".
            day                     Form one is for things, form two is for people. If you're not sure, bring a mirror.
            noon                    Lunch break. I've put it between the fountain and two o'clock.
            noon                    I'm counting cobblestones. One of them is new, and it knows it.
            dusk                    Closing time. Whatever's still lost may stay the night.
            night                   I don't sleep. I put it down somewhere.
            rain                    Somebody upstairs lost their grip.
            rain                    Umbrellas handed in today: none. They always hide when it's useful.
            red                     There's a form for blushing. The moon won't come down to sign it.
            ch1                     One bridge, wooden, answers to "Bridge". I've put up posters.
            ch2                     The files want Thursdays off. I've asked them to find one first.
            ch3                     I've laid out ninety-nine years of forms, in case the lamp wants to sign.
            gone                    Please don't eat the forms. They're written in carrot.
            ch4                     Six letters today! All thank-yous!
            ch4                     Thursday's back. The committee has met four times already, to catch up.
            heart0                  Item 4,113. You've dried well.
            heart1                  Your file has a cover now. I chose green, it hides the damp.
            heart2                  Your file needs a bigger drawer. That's a compliment.
            heart3                  I've stopped writing "unclaimed" on you. The pencil was getting short.
            heart4                  I have three pencils: yes, no, and "it depends". You only ever get the first one.
            heart5                  The drawer called FRIENDS used to hold string. I've moved the string.
            two                     Item 4,113, both parts present.
            after:suspiciousDeal_1  You bought a box. Was there a form in it?
            after:worriedGrandfather  Eleven people came about the marble. All of them described it as "round".
            after:favoriteDessert   I asked Dulcie to sign for her appetite. It ate the form.
            """,
        [Tolliver] = """
            dawn                       Who's there? Are they warm enough?
            day                        Have you eaten? Has the farm eaten?
            day                        I worry about three things: the roof, the string, and the third thing.
            noon                       Seven little boats in the fountain. I'll stay until they're all back.
            noon                       The bench is free. I worry that it minds.
            dusk                       I'm only sorting string. By length first, then by who might need it.
            night                      I leave a lantern on. No reason.
            rain                       I worry about the ducks.
            rain                       Wet hats, wet post, wet cats. I've got towels for the first two.
            red                        It's gone all red. I hope nobody said anything to it.
            ch1                        The bridge was there when I went to bed. I should have said goodnight to it.
            ch2                        A mountain, with somebody in it. Has he got a chair?
            ch3                        I'd have come with you to the lamp. My hands were busy, they were holding each other.
            gone                       No doors. I worry that people will be in and out at the same time.
            ch4                        I sleep now. I worry about it.
            ch4                        I go up to the lamp on Sundays. It's taller than I worried.
            heart0                     You're still here. That's sad for you, and nice for us.
            heart1                     I counted you this morning, from the window. You were all there.
            heart2                     I've kept you some string. It's nothing special, but it's long.
            heart3                     I made my list of worries, and you weren't on it. So I worried.
            heart4                     I walked past the farm last night. The light was on, so I walked home.
            heart5                     I don't look up any more when you knock. I know the knock.
            two                        There are two of you. That's twice the worry, and half of it is cold.
            before:worriedGrandfather  I had five marbles. Now I have five worries, so the pocket still feels right.
            after:worriedGrandfather   I know five of them by sound. The sixth one hums.
            after:farmingTrial         She told me your furrows are straight. She was almost pale.
            """,
        [Dulcie] = """
            dawn                    Shh. The rolls are rising, and they hate to be watched.
            day                     Try this. Now try it with your eyes open.
            day                     Next stop, breakfast! Hold on to the rail, the soup's hot.
            noon                    Have you had lunch, dear? Have another, that one looks lonely.
            noon                    My grandmother baked The Bun. We don't talk about the recipe, it might hear us.
            dusk                    I'm giving the fountain a little bread. It looked thin.
            night                   The bread is resting. Shh.
            rain                    Soup weather. It's always soup weather.
            rain                    Come in under my spoon, dear.
            red                     It looks like a tomato that's been told something.
            ch1                     No more customers from the north, then. There never were any, but I always bake for them.
            ch2                     It says "one moment, please", the mountain? Take it a scone, it's been on its feet all day.
            ch3                     Somebody took the smell of my bread. I've left a window open, in case it comes home.
            gone                    No oven door, so I'm standing in front of it. I'm nearly done on this side, dear.
            ch4                     Somebody wrote to me about Kevin.
            heart0                  You have a hand free, dear. Hold this bun.
            heart1                  I put something aside for you. Open.
            heart2                  That's your spoon now. It's got your name on it, in jam.
            heart3                  I bake one extra these days. Then I bake one to keep it company.
            heart4                  You finished the bowl yesterday. I had to go and stand in the flour for a minute.
            heart5                  There's always a plate out for you. Even when you're here, in case you come.
            two                     Two mouths! Open, and you, open, and you again.
            before:favoriteDessert  I made nine soups today and didn't taste one. Something's run off, dear.
            during:packageMsApple   She said my bread was perfect, dear. I've had to lie down.
            after:favoriteDessert   It's back where it belongs. We had second breakfast, and then the first one again.
            after:myDearNiece       My aprons dry so well on that string, dear. They come back knowing things.
            after:perfectGift       They've been standing there an hour, dear. I took them one soup and two spoons.
            after:suspiciousDeal_3  If you've any moon left over, dear, it's lovely on toast.
            """,
        [Bertram] = """
            dawn                   Good morning. I am about to land.
            day                    There is a letter for you. It drags a little in the middle.
            day                    The landing was intentional. The pond was not.
            noon                   I have read your mail. It was fine.
            noon                   Nobody writes "yours faithfully" any more. I add it myself, in pencil.
            dusk                   Last collection. If you have feelings, kindly put a stamp on them.
            night                  I navigate by smell. Pawport smells of Pawport.
            night                  I sleep on one leg. The other one is on duty.
            rain                   Post is waterproof. I am not.
            red                    The moon has had bad news. It did not come through me.
            ch1                    No bridge. I still fly over it, out of courtesy.
            ch2                    A mountain with a front desk, and no letter box. I have written to it about that.
            ch3                    Every left shoe in town is gone. I own none, and nobody asked how I feel.
            gone                   My cap is gone. I feel like a seagull.
            ch4                    I got a letter. Me.
            ch4                    My landings have improved. It is mostly the butter.
            written                Your letter was rather short. I read it all day.
            heart0                 No name, no street, no stamp. You would never have got past me.
            heart2                 I read your letters first now. It is a mark of respect.
            heart3                 I have begun to correct the spelling in your mail. You are welcome.
            heart4                 Yesterday I put your letter in the box unread. It took me all morning.
            heart5                 If you ever move, leave no address. I should like to show you what I can do.
            two                    Two people, one letter box. I suggest you take turns being interesting.
            kind                   Nana Pippin wished me a pleasant day. I have been over the whole day, and I cannot find the catch.
            heart1                 I have learnt your address. "The farm, mind The Bun."
            after:packageMsApple   She called me a flying cushion. I have had it framed.
            after:whatSpellbook    There is a train in the library. I have asked it whether it takes letters.
            """,
        [Nana] = """
            dawn        Quiet. The LEEKS are having their lie-in.
            day         That's a nice hole. Put a CABBAGE in it.
            day         Start with CARROTS. Everybody wants to start with PUMPKINS, and then there's tears.
            noon        I don't give advice. Water your TURNIPS.
            noon        A CARROT won't write to you when it's thirsty. You have to go and ask.
            dusk        I'm telling the LEEKS a story. There's soup in it, so I'm leaving out the end.
            night       PUMPKINS grow at night. I've seen them.
            rain        Free water! Stand still!
            rain        That's not bad weather. That's service.
            red         Red moon, good TOMATOES. What it does to you is your business.
            ch1         A whole bridge gone. My BEANS would have held on.
            ch2         That new bridge is all doors. One of them's mine, I've crossed my own pantry.
            ch3         They took every left boot I own. The right ones aren't speaking to me.
            gone        No fence. The LEEKS have seen the street now, and they've got ideas.
            ch4         Hmph. The light's good for the LEEKS.
            heart0      Hmph. You hold that hoe like a spoon.
            heart1      Hmph, your furrows. One of them was nearly straight.
            heart2      You again. Take the good bucket, the other one's for customers.
            heart3      I told the CABBAGES about you. They said nothing, and they don't say that about everybody.
            heart4      I've kept you a place at the prize-giving. It's behind a pillar, but it's a place.
            heart5      If there was a ribbon for people, I'd have to look for a pin. Stand up straight.
            two         Two of you, and still only one straight row.
            sweet       Good morning, sunshine. Aren't the weeds doing well?
            sweet       I gave the slugs the big cabbage, petal. They'd been looking at it so nicely.
            sweet       Pay when you like, petal. Or don't, money's so heavy.
            sweet       You stepped on the seedlings? Then that's where the path wants to be.
            sweet_rain  A little rain. I hope the clouds feel better now.
            after:packageMsApple  They've told me what I said. We shan't speak of it.
            after:farmingTrial  I gave that CABBAGE fourth prize. I don't want it getting ideas.
            """,
        [Magda] = """
            dawn        (good morning. i'm letting the fire sleep a bit longer.)
            day         (mind the hammer. it's shy.)
            day         (one moment, i have to hit something. sorry.)
            noon        (i made a spoon today. it came out as an anchor.)
            noon        (if you need something repaired, just stand there and look sad.)
            dusk        (the boats bump into each other. i hold them apart until they're asleep.)
            night       (goodnight. sorry.)
            rain        (i love rain. it's louder than me.)
            red         (it's blushing. don't look, it gets worse when you look.)
            ch1         (i could build it tonight. i've built it four times already, in my head.)
            ch2         (did the dynamite say "excuse me"? i taught it that.)
            ch3         (the glass was tucked into a sock? that's how i'd have done it.)
            gone        (no anvil. i'm hitting the air, it hardly complains.)
            heart0      (oh, hello. was that my foot or yours?)
            heart1      (i told the anvil your name. it rang.)
            heart2      (you can come closer. i've put down everything heavy.)
            heart3      (i laughed yesterday, about your hat. a cup broke, but it was worth it.)
            heart4      (i made you a nail. it's the best one i've ever done, so don't hit it.)
            heart5      (if you ever need something lifted, or somebody, i'm here.)
            two         (there's two of you. i'll say it half as loud to each.)
            loud_dawn   GOOD MORNING! ... (sorry.)
            loud_day    The hammer isn't shy any more. It says I embarrass it.
            loud_noon   I ordered a tea today. Three people brought one!
            loud_dusk   I call the boats now, and they come. One of them isn't even ours.
            loud_night  SLEEP WELL! (that was my indoor voice.)
            loud_rain   I'm louder than the rain. I let it win sometimes.
            after:visitRiveroFortress  (i heard you from here. i was proud, quietly.)
            after:perfectGift  (...)
            after:injuredPerson  (he said the word all afternoon. the skeleton's staying with me.)
            after:suspiciousDeal_2  (i heard it's yours. i wiped it down.)
            loud_dusk   I SAID NOTHING! (sorry.)
            """,
        [Quill] = """
            dawn                  Is it tomorrow already? I was still using yesterday.
            day                   Where was I? No, really.
            day                   A skill is simply a matter of... I had a ladder... which brings us to moss.
            noon                  I've read all of these... or written them... my thumb was there, at any rate.
            noon                  I had something important to say. It'll come back, they always do here.
            dusk                  Somebody brought back a book today, ninety years late... such a sweet note... it was from me.
            night                 The books are reading. Tiptoe.
            rain                  A wet book is a soup with opinions.
            red                   A red moon means... I looked it up... that page was red too.
            ch1                   A bridge can't be lost... strictly speaking... it's overdue.
            ch2                   A mountain that talks... I had an aunt like... take a scarf.
            ch3                   Why did the lamp go out? I've been looking it up for thirty years, and I'm nearly at B.
            gone                  Somebody has taken all the signs off the shelves... I feel perfectly at home.
            ch4                   Everybody's things have come home... you haven't seen my glasses, have you?
            heart0                You're new here. Or I am.
            heart1                I'd know your face anywhere. I only need the name, and where I know it from.
            heart2                I've kept your chair warm... and your tea cold... and your name, look, it's on my sleeve.
            heart3                I know your footsteps by now... and mine... yours are the ones that arrive.
            heart4                I forgot the kettle... and my birthday... but not that you'd come today.
            heart5                I lose everything, you know. Every morning I check whether I've still got you.
            two                   There are two of you... or is it the glasses... I'm not wearing them, so there are two of you.
            before:whatSpellbook  I was about to explain everything... it was Wednesday... there was whistling.
            after:whatSpellbook   I thought of something this morning, and it arrived... on time... with the milk.
            glasses               I found my glasses. I miss looking.
            """,
        [Plaster] = """
            dawn    I'm awake. I've read that it's normal.
            day     You look well. Do I look well?
            day     Everything's fine. Please don't show me your finger.
            noon    I've put the needles away. I've forgotten where, and I feel so much better.
            noon    It's only a splinter. Sit down and breathe, I tell myself.
            dusk    No patients today. Either they're all healthy, or they've met me.
            night   I make house calls. Only to my house.
            rain    Rain is just sky blo... sky water.
            red     It's jam. The moon is full of jam.
            ch1     You fought a pudding? I've bandaged a custard, in case it was hereditary.
            ch2     A mountain spoke to you. Put out your tongue, and then please put it back.
            ch3     No left shoes, so the whole town limps. Eleven patients, and not one of them ill, it was lovely.
            gone    I'm hiding behind the door. I know it's gone, it's the thought.
            ch4     I held a needle today. By the right end.
            heart0  Don't show me where it hurts. Describe it, from over there.
            heart1  I took your pulse while you weren't looking. You've got one.
            heart2  You're my favourite patient. You've never had anything.
            heart3  If I have to faint, I'd like to faint in your direction.
            heart4  I opened the red cupboard today, a finger wide. I thought of you, and then I closed it.
            heart5  With you here I'm hardly afraid at all. It's terrifying.
            two     Two of you. If one falls over, I'll ask the other one to be a doctor.
            during:packageMsApple  She asked me how I was. Then she waited for the answer.
            after:packageMsApple  She shouted at me for an hour. I haven't slept so well in days.
            after:injuredPerson  I looked at a plaster today. At the sticky side!
            """,
        [Barge] = """
            dawn                Ahoy. The sea's lukewarm this morning.
            day                 Everything's a ship if you're brave.
            day                 Ahoy! Buckets, lamps, lamps in buckets.
            noon                Nautical rope, nautical soap. That's just a sausage.
            noon                She's a fine ship. Two taps, one plug.
            dusk                Steady as she goes. She doesn't go, so she's very steady.
            night               The tub steers itself at night.
            rain                Finally, some proper sea.
            red                 Red moon at night means... there's a rhyme for it. I was below deck when they told us.
            ch1                 No bridge? Then it's ferry time, as soon as I've got the soap out.
            ch2                 You asked a boulder to move, and it moved. That's seamanship.
            ch3                 Turn me to the sea, would you? No, the other sea.
            gone                They left me the tub. They took the plug, so they know about ships.
            ch4                 Someone found my ship! It's a bus.
            heart0              Ahoy, passenger. Mind the plug.
            heart1              Ahoy, deckhand! That's one up from passenger, you may touch the rail.
            heart2              Ahoy, first mate. The last one was a sponge, so no pressure.
            heart3              I've named a tap after you. The warm one.
            heart4              If she ever sails, half the tub's yours. The half without the taps in your back.
            heart5              Nine years I've told everybody I need a ship. Turns out I was short of crew.
            two                 Ahoy, crew! One of you row, the other one admire it.
            before:myDearNiece  I ring my niece every evening. She's got very short with me.
            before:perfectGift  That's a proper shelf, that. She built it, I just mention it.
            during:packageMsApple  She waved at me. With the whole hand!
            after:myDearNiece   She rang to say she had nothing to say. Twice!
            after:suspiciousDeal_2  Crossed your bridge today. Lovely bridge, I owe you a button.
            """,
        [Fenwick] = """
            dusk    For you, my friend, the usual price. Twice.
            dusk    My friend! That hat was made for you, by somebody else, for somebody else.
            night   I don't own the night. Yet.
            night   My friend, everything I sell was lost by honest people.
            rain    Umbrella, my friend? One careful gust.
            red     The moon, my friend? I never touched the colour.
            ch1     A bridge, gone overnight. My friend, who does that, and why didn't he ask me first?
            ch2     No ticket, no mountain? My friend, I wish I'd thought of that.
            ch3     I've got two alibis left over, my friend. Do you need one for Tuesday?
            gone    They took my price tags, my friend. Now I have to say what things are worth, to people's faces.
            ch4     Honesty? I sold that in spring.
            ch4     Umbrella? Slightly flown.
            heart0  My friend! And what was the name?
            heart1  My friend, I remembered your name. Most people pay for that.
            heart2  My friend, I gave you too much change last week. I haven't slept since.
            heart3  My friend. I say it to everybody, so I've been practising saying it differently.
            heart4  Not that one, my friend. I know the man who made it, and I was in a hurry.
            heart5  My friend... no, that's all. That was the whole sentence.
            two     My friends! One of you hold the purse, the other one close your eyes.
            after:suspiciousDeal_3  Sleep well, my friend. I left you the moon, didn't I?
            """,
        [Tilly] = """
            dawn    Wake up! That's an order, and it's for me!
            day     Password? Just checking.
            day     Moss is on patrol! He's the one who isn't moving.
            noon    We've conquered lunch! There were losses, mostly peas.
            noon    At ease! No, more at ease than that!
            dusk    We took the sun prisoner again! We let it go in the mornings, it's only small.
            night   Generals don't sleep. They rest their hats.
            rain    Mud is a resource!
            red     The moon's been hit! Nobody tell Dr. Plaster!
            ch1     Who took the bridge? It was on MY list of things to take!
            ch2     You blew up a boulder without me. I've put it in my diary, with a drawing of my face.
            ch3     Right, right, right! The army's out of lefts!
            gone    This line's the wall! Kindly use the gap, that's the gate!
            ch4     We surrendered to the goose. It's nice.
            heart0  Civilian! State your business, in three words or less!
            heart1  Private! You may speak when I've finished the biscuit!
            heart2  You're now a Private With Buttons! The buttons are still being found.
            heart3  Sergeant of Puddles! It's a real rank, I've got it in crayon.
            heart4  You may hold my saucepan. Both hands, and don't look inside, that's where I think.
            heart5  If I'm ever captured, you're the General. Moss likes his water with a bit of sun in it.
            two     An army! Form a line, and both of you go at the front!
            after:visitRiveroFortress  New password! It's so secret that I haven't thought of it yet!
            after:myDearNiece  Uncle reports all quiet. He reports it every ten minutes.
            after:runningErrand_1  The goose does the night watch now! Nobody gets past it, and nobody gets their biscuits!
            """,
        [Moss] = """
            dawn                    Dew.
            day                     Hello.
            noon                    Warm.
            dusk                    Pink.
            night                   Stars.
            rain                    Good.
            red                     Shy.
            ch1                     Swim?
            ch2                     Tall.
            ch3                     Nearly.
            gone                    Windy.
            ch4                     Home.
            heart0                  Oh.
            heart1                  You.
            heart2                  Sit.
            heart3                  Stay?
            heart4                  Yours.
            heart5                  Ours.
            two                     Both!
            after:suspiciousDeal_1  Hat!
            after:runningErrand_1   Ally.
            """,
        [Attendant] = """
            dawn    Good morning. You are our first guest today, and it isn't even light.
            day     May I take your coat? You may have it back, that's the beauty of it.
            noon    One has dusted the snow.
            dusk    We close in a hundred years. Please don't feel rushed.
            night   The stars are included.
            rain    It is snowing, as ordered.
            red     One does not remark on a moon's complexion.
            ch3     One hears the glass is wanted at the lamp. I have polished the view, so it can see out.
            gone    One hears the whole town is without a coat. I have let it be known that we are open.
            ch4     Four customers this week. One of them smiled, I have kept the receipt.
            heart0  Do you have a reservation? Allow me to make you one.
            heart1  I've warmed a hook for you.
            heart2  I told the coats that you were coming. They hung up straight.
            heart3  I have practised being rude, for a change. You may lean on the counter.
            heart4  I took a day off. I spent it here, hoping you'd call.
            heart5  There's a hook with your name on it. You needn't hang anything there.
            two     A table for two? I don't have a table, but I do have the two.
            """,
        [Goose] = """
            any  Honk.
            """,
    };

    /// <summary>
    /// Each person's block is cut into rows, and each row at its first space: "noon   Lunch break."
    /// gives the key "noon" and, once the padding is trimmed, the text "Lunch break." The trim also
    /// drops a carriage return if the source has Windows line ends. A row without a space has no
    /// second part and would throw while the class is being initialised, so leave no blank rows
    /// between the lines. Pairs are kept in an array because a key may occur several times. Static
    /// fields are set in written order, so this one must stay below _texts.
    /// </summary>
    private static readonly Dictionary<string, (string Key, string Text)[]> _lines = _texts.ToDictionary(person => person.Key,
        person => person.Value.Split('\n').Select(line => line.Split(' ', 2)).Select(parts => (parts[0], parts[1].Trim())).ToArray());

    /// <summary>Parts of the story that change what people speak about: each lasts until the next one. Of the bridge they speak while there is none.</summary>
    private static readonly (string Key, TGC.EventSelfSwitch From)[] _chapters =
    [
        ("ch4", Milestone.StoryIsOver), ("ch3", Milestone.GlassIsShown), ("ch2", Milestone.TicketIsWanted), ("", Milestone.BridgeIsCrossed),
        ("ch1", Milestone.BridgeIsLost),
    ];

    /// <summary>
    /// The day on which each person last gave a daily greeting, by name. Pick compares it with the
    /// save's current day for difference, not for order, so going back to an earlier day also
    /// brings a new greeting. Somebody who is not in it yet reads as 0, which differs from day 1
    /// and later days. It belongs to this object and nothing here writes it to the save, so a new
    /// SmallTalk lets everybody greet again on the same day.
    /// </summary>
    private readonly Dictionary<string, int> _greeted = [];
    /// <summary>
    /// The text each person said last, by name, so that Pick can avoid saying it twice running. It
    /// holds the text and not the key, so a daily greeting counts as well as a line about the hour.
    /// There is one entry for each person: talking to Wren does not change what Moss may repeat.
    /// </summary>
    private readonly Dictionary<string, string> _last = [];

    /// <summary>All that is ever said, for whoever checks it.</summary>
    public static IEnumerable<string> Texts => _lines.Values.SelectMany(lines => lines).Select(line => line.Text);

    /// <summary>Nana Pippin without her temper, and Magda with her voice, are not who they were.</summary>
    public static string GetMood(string who) => who switch
    {
        Nana when Now.Since(Milestone.WickIsShown) && !Now.IsQuest("packageMsApple", TGC.ObjectiveState.Done) => "sweet",
        Magda when Now.Since(Milestone.EverythingIsBack) => "loud",
        _ => "",
    };

    /// <summary>Null when he has nothing to say.</summary>
    public string? Pick(string who)
    {
        // Both checks come before anything is remembered, so a call that fails here does not use
        // up the day's greeting. The first turns away a name that has no texts, the second a
        // moment when no player data is selected, as the current day is read from it below. A new
        // speaker therefore needs an entry in _texts before he can say anything.
        if (!_lines.TryGetValue(who, out var lines) || TavroUserData.GetSelectedPlayerData() is not { } save)
            return null;
        // The keys are copied into an array because they are read more than once: the greeting
        // check below looks at their number and their first entry, and the search then looks
        // through them for every line. They are worked out even when a greeting will replace them,
        // since that check needs to know whether the town is in the "gone" part of the story or
        // Nana is in her sweet mood.
        string[] moments = [.. Moments(who)];
        // Hearts are held between 0 and 5 because the texts have heart0 to heart5 and nothing
        // beyond: 7 hearts give "heart5", and a negative number would give "heart0". Everybody
        // except the Goose has all six, so raising the upper limit means writing a line for each
        // of them. The key serves twice, for the daily greeting and as the fallback when no line
        // fits the moment.
        string liking = $"heart{Math.Clamp(Now.Hearts(who), 0, 5)}";
        // Once a day he says how glad he is, if he is.
        if (_greeted.GetValueOrDefault(who) != save.currentDay && moments is not (["gone", ..] or ["sweet" or "sweet_rain"]))
        {
            // The day is marked only when the greeting is really given. While everything is gone,
            // or Nana is sweet, the condition above fails and the mark stays as it was, so if that
            // state ends later the same day, the next talk is still the greeting. Marking the day
            // before the check would lose it. Rain is not among the exceptions, so the first talk
            // of a rainy day is a greeting too.
            _greeted[who] = save.currentDay;
            // The greeting replaces all the other keys, so the hour, weather, chapter and errands
            // have to wait for the second talk of the day. When Stage.Two() holds, every third day
            // gets the "two" line instead: on day 6 the remainder is 0 and the key is "two", while
            // on day 7 it is 1 and the key is, say, "heart3". Without it, day 6 goes by hearts
            // like the rest. Either key has one line per person, so a greeting may be the same as
            // the day before.
            moments = [Stage.Two() && save.currentDay % 3 == 0 ? "two" : liking];
        }
        // Lines from all the keys that hold go into one pool, with no key ranked above another.
        // For Wren at noon after the story is over, "noon" gives two lines and "ch4" two more, so
        // four compete, plus any for her errands. A key she has no line for simply adds nothing,
        // and so does a misspelt one, without an error. The comparison minds capitals, which
        // matters for errand keys such as "after:whatSpellbook". The Goose has only an "any" line,
        // which no moment asks for, so he is served by the fallback below.
        var found = lines.Where(line => moments.Contains(line.Key)).Select(line => line.Text).ToList();
        // Fenwick has no words for the hours before dusk.
        if (found.Count == 0)
            found = [.. lines.Where(line => line.Key == "any" || line.Key == liking).Select(line => line.Text)];
        // The last text is taken out only while another remains, so this step can't empty the
        // pool. With two lines to choose from, as for Wren at noon before any chapter or errand
        // adds more, they take turns; with three or more the choice stays open, but the same one
        // does not come twice in a row. With a single line, like Nana's "sweet_rain", it is
        // repeated for as long as that moment lasts. If the last text belongs to another moment it
        // is not in the pool, and the removal does nothing.
        if (found.Count > 1)
            found.Remove(_last.GetValueOrDefault(who, ""));
        // The assignment is also the value returned, so whatever is said is remembered in the same
        // step, and when nothing is found the earlier memory stays. The pool can be empty only for
        // a person with neither a fitting line, nor an "any" line, nor one for his hearts. With
        // the present texts everybody has one of the last two, so null comes from the check at the
        // top. A new person with only a few hours written would make it possible here, and callers
        // have to be ready for it.
        return found.Count == 0 ? null : _last[who] = GameLoop.Current.Random.Pick(found);
    }

    /// <summary>
    /// Gives the keys that hold for this person now, in layers where the first that applies shuts
    /// out those below: everything gone, then Nana's sweet mood, then rain, then the ordinary mix.
    /// Pick relies on the shape of the first two. It knows the "gone" layer by its first entry, so
    /// "gone" must stay in front of "red", and the sweet layer by its being a single entry. Without
    /// a day and night display the weather is unknown, and the first layer is then just "gone".
    /// </summary>
    private static IEnumerable<string> Moments(string who)
    {
        // The moon is red only while everything is gone.
        if (Now.Since(Milestone.EverythingIsGone) && !Now.Since(Milestone.EverythingIsBack))
            return TavroUIDayAndNightTime.core?.GetWeather() == TGC.Weather.BloodMoon ? ["gone", "red"] : ["gone"];
        // When there is no day and night display, the weather is null, which does not equal Rainy,
        // so the talk goes on as on a dry day. The value is worked out ahead of the moods because
        // both Nana's sweet lines and the ordinary ones have a rainy version.
        bool isRaining = TavroUIDayAndNightTime.core?.GetWeather() == TGC.Weather.Rainy;
        // Only Nana can get this mood: from WickIsShown on, until the quest packageMsApple is
        // done. She then speaks from the sweet lines alone, because her usual hours, chapters and
        // hearts are written in her old temper and would break the effect. Keep this to one key.
        // Pick recognises the mood by a list of exactly one entry, and with a second key beside it
        // she would give her gruff daily greeting again.
        if (GetMood(who) == "sweet")
            return isRaining ? ["sweet_rain"] : ["sweet"];
        // The hour's key is the name of the time event in small letters, so it has to come out as
        // "dawn", "day", "noon", "dusk" or "night" to find any lines. Renaming a time event would
        // cause no error: its lines would just stop being found, and people would fall back on
        // their hearts. The invariant lowering gives the same letters whatever the language of the
        // machine. Without a day and night display the whole chain gives null, and the hour counts
        // as "day".
        string hour = TavroUIDayAndNightTime.core?.GetTimeEvent().ToString().ToLowerInvariant() ?? "day";
        // Only Magda gets loud, from EverythingIsBack on. That same milestone ends the "gone"
        // layer above, so the two can't meet. Her loudness changes the keys for the hour and the
        // rain and no others: her daily greeting, chapters and errands still come from the lines
        // in brackets. Every hour therefore needs its own "loud_" line, as do the rains, or she
        // would have nothing to say about it.
        bool isLoud = GetMood(who) == "loud";
        // Rain replaces the hour and also the chapter, the errands and the extras below. Fenwick,
        // who has no line for noon, thus offers his umbrella at noon when it rains. Everybody but
        // the Goose has a "rain" line, and the Goose honks through the fallback in any weather.
        if (isRaining)
            return [isLoud ? "loud_rain" : "rain"];
        // The chapters are listed from latest to earliest, so taking the first one reached gives
        // the newest. Once GlassIsShown has come, "ch3" is used although the milestones of "ch1"
        // and "ch2" have passed too; in another order an old chapter would stick. Between
        // BridgeIsCrossed and TicketIsWanted the entry without a chapter name comes first and
        // keeps "ch1" from being found. "kind" depends on Nana's mood whoever is speaking, and it
        // and "written" are offered to everybody, but only Bertram has lines for them. The list
        // has at least four entries, so Pick can't take it for the sweet mood.
        return [
            isLoud ? $"loud_{hour}" : hour,
            .. _chapters.Where(chapter => Now.Since(chapter.From)).Take(1).Select(chapter => chapter.Key),
            .. Errands.Moments(), GetMood(Nana) == "sweet" ? "kind" : "", who == Quill && Chapter1.HasFoundGlasses ? "glasses" : "",
            Now.Since(Milestone.StoryIsOver) && HeartScenes.HavePromisedToWrite ? "written" : "",
        ];
    }
}
