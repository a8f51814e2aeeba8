/*
 * Makes the scenes that people play for players they like, and sees to it that each is played once
 * and can please somebody once. All lists them, and At wraps each into a Topic: a condition, a
 * reset of the shared flag _isLikedMore, the lines, a switch that marks the scene as seen, and the
 * heart, if one was earned. Heart() in this class only raises that flag; Stage.Heart at the end of
 * At gives the real one. MakeGoose plays the goose's scene without a talk, and MakeFriends fills
 * up the hearts of those who have shown everything.
 */
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Postcard;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.ObjectiveState;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>
/// At two and at four hearts people show a side that they keep behind the counter, and the goose at three. Once each, and not while everything is gone.
/// </summary>
internal static class HeartScenes
{
    /// <summary>How many hearts their first scene wants.</summary>
    private const int First = 2;

    /// <summary>All hearts that somebody has to give. Then he writes.</summary>
    public const int BestFriends = 5;

    /// <summary>
    /// One flag serves all scenes, so it must not outlive the one that raised it. At lowers it
    /// before the first line, LikesMore raises it, and the last command of the scene reads it. An
    /// example: the player tells Wren that the clerk is too nice, which raises it, and leaves
    /// before she rings the bell. Neither the switch nor the heart is reached, so the scene can be
    /// seen again, and it begins with the flag down. It isn't saved, and needn't be, as it only has
    /// to last from an answer to the end of its scene.
    /// </summary>
    private static bool _isLikedMore;

    /// <summary>To Bertram, who has carried sixty thousand letters and never got one.</summary>
    public static bool HavePromisedToWrite => Now.IsStep("hearts4_npc_bertram", Switch_B);

    /// <summary>
    /// Each call builds all scenes anew, for MakeGoose and MakeFriends too. Person and number of
    /// hearts make up a scene's name, so no two may share both. Names given to Shift, Set and Look
    /// have to exist where the scene is played. A Heart() inside an answer pleases only if that
    /// answer is chosen; one among the plain lines, as in Moss's long speech, comes to everybody
    /// who stays to the end. Some scenes have none, such as Nana's ribbons, and give nothing. The
    /// Attendant's cards have no hour, and his bow tie has no postcard, so it is played where they
    /// talk.
    /// </summary>
    public static IEnumerable<Topic> All() =>
    [
        // She longs for a proper complaint
        At(Wren, 2, TGC.TimeEvent.Dusk, HeartSets.Complaints,
        [
            Move(Wren, Gesture.Polish),
            See("Wren polishes a brass bell under a sign: COMPLAINTS. There isn't a scratch on it."),
            Say(Wren, Sad, "The complaints desk. Nobody's ever complained, and I made the form so beautifully."),
            .. Choose(
                Yes("I'd like to complain.", Say(Wren, Surprised, "Would you? Wait there!")),
                Yes("Everybody's happy.", Say(Wren, Surprised, "I know. It's been very hard on the desk."))),
            Move(Wren, Gesture.RunCircles, 2),
            See("She runs round the office, and comes back as somebody else."),
            Say(Wren, Default, "Complaints. Next, please."),
            .. Choose(
                Yes("It's too dry here.", Say(Wren, Angry, "Disgraceful. I'll speak to the girl at the other desk.")),
                Yes("The clerk is too nice.", Say(Wren, Angry, "We've had words with her before."), Heart())),
            Sound("story_bell"),
            Move(Wren, Gesture.RingBell),
            See("She rings the bell, so hard that it gets a scratch. She looks at the scratch until you have left."),
        ]),
        // The sixth marble
        At(Wren, 4, TGC.TimeEvent.Dusk, HeartSets.Marble,
        [
            Move(Wren, Gesture.LookRound),
            See("Wren looks at the marble in its egg cup. Then she makes sure that her grandfather is out."),
            Say(Wren, Default, "It's mine."),
            Say(Wren, Think, "His bag was empty, and he wouldn't stop shaking it. So I put one in."),
            Say(Wren, Sad, "But one marble doesn't make a sound. It needs another."),
            .. Choose(
                Yes("Tell him.", Say(Wren, Smile, "Then he'd be happy. And then he'd worry that I'm one short.")),
                Yes("I won't say a word.", Say(Wren, Smile, "Noted."), Heart())),
            Move(Wren, Gesture.Nod),
            See("She doesn't write it down."),
        ], after: "worriedGrandfather"),
        // He was brave once
        At(Tolliver, 2, TGC.TimeEvent.Noon, HeartSets.Fountain,
        [
            Move(Tolliver, Gesture.LookRound),
            See("Tolliver looks left, and right. He looks into the fountain, in case somebody is in it."),
            Say(Tolliver, Think, "I shouted at a whale once."),
            .. Choose(
                Yes("What did you shout?", Say(Tolliver, Default, "\"Mind the jetty.\"")),
                Yes("You?", Say(Tolliver, Surprised, "I know. I was standing right next to me."))),
            Say(Tolliver, Think, "It went round. It's been going round ever since, I think it's being polite."),
            Watch("cam_whale"),
            See("Out at sea, something very large passes, from left to right, at a careful distance."),
            HeartSets.Fountain.LookBack(),
            Say(Tolliver, Smile, "Don't tell Wren. She'd want its name."),
            .. Choose(
                Yes("Wave at the whale.", PlayersMove(Gesture.Wave), new Pause(1.2f), Set("spout", true), Watch("cam_whale"), Sound("story_breathOut"),
                    new Pause(2.6f), HeartSets.Fountain.LookBack(), Heart()),
                Yes("Your secret's safe.", Say(Tolliver, Smile, "I'll worry about it anyway. It's no trouble."))),
        ]),
        // Somebody did come, once
        At(Tolliver, 4, TGC.TimeEvent.Dusk, HeartSets.Collected,
        [
            Move(Tolliver, Gesture.Read),
            See("He has a book in his hands. It is called COLLECTED, and it is very thin."),
            Say(Tolliver, Smile, "Forty-one years, and eleven people came to fetch something. I know them all by heart."),
            Say(Tolliver, Think, "Number four came for a left glove. He'd kept the right one for twenty years, in case."),
            .. Choose(
                Yes("Was he happy?", Say(Tolliver, Think, "He put them both on, and went home.")),
                Yes("Twenty years for a glove?", Say(Tolliver, Think, "It was a left glove."))),
            new Pause(2),
            Say(Tolliver, Default, "It wasn't even cold."),
        ]),
        // She feeds the robbers
        At(Dulcie, 2, TGC.TimeEvent.Dusk, HeartSets.BackDoor,
        [
            See("Behind the bakery sits a Lyme. It holds up one penny."),
            Say(Dulcie, Default, "One penny, one macaron. And what do we say?"),
            Shift("customer", -0.1f, 0.25f, 0.1f, 0.2f),
            Sound("slime"),
            new Pause(0.3f),
            Shift("customer", -0.1f, 0, 0.1f, 0.2f),
            new Pause(0.7f),
            Say(Dulcie, Smile, "Good boy."),
            Shift(Dulcie, 0.75f, 0, 0.35f, 0.5f),
            See("She sees you, and stands in front of the Lyme. It is wider than she is."),
            Say(Dulcie, Scared, "There's nobody here, dear."),
            .. Choose(
                Yes("Nobody needs a napkin.", Say(Dulcie, Smile, "I told nobody that."), Heart()),
                Yes("They robbed your picnic!", Say(Dulcie, Smile, "They were hungry. I'd have robbed it too, I know who baked it."))),
            Shift("customer", -7, 0, -1.4f, 2.4f),
            Set("Button 1", false),
            Set("penny", true),
            See("The Lyme leaves. The penny on the step is a button."),
        ]),
        // One spoon too many
        At(Dulcie, 4, TGC.TimeEvent.Dawn, HeartSets.FiveSpoons,
        [
            See("On the table are four bowls, and five spoons."),
            .. Choose(
                Yes("You've got one too many.", Say(Dulcie, Default, "No, dear. I've always got one too many.")),
                Yes("Take a spoon away.", PlayersMove(Gesture.Take), new Pause(1.4f), Move(Dulcie, Gesture.Give), new Pause(1.4f))),
            Say(Dulcie, Smile, "My grandmother said: one for the pot, one for each mouth, and one for whoever's late."),
            .. Choose(
                Yes("Who's late?", Say(Dulcie, Smile, "Somebody always is."), Heart())),
            Move(Dulcie, Gesture.Give),
            Set("fifth bowl", true),
            See("She puts a bowl to the fifth spoon, and fills it."),
            Say(Dulcie, Default, "It was you, for a long time."),
        ]),
        // He practises
        At(Bertram, 2, TGC.TimeEvent.Dawn, HeartSets.ChalkCross,
        [
            new Pause(1),
            Say(Bertram, Default, "A perfect landing."),
            .. Choose(
                Yes("You missed the cross.", Say(Bertram, Sad, "The cross was late.")),
                Yes("Move the cross.", PlayersMove(Gesture.Kneel, 1.4f), Shift("cross", -1, 0, 0.2f, 1.2f), new Pause(1.5f), Heart())),
            Say(Bertram, Think, "Nobody teaches an albatross to land. They say \"have a nice flight\", and go in for tea."),
            Sound("story_umbrellas"),
            Shift(Bertram, -0.3f, 4.6f, -1.5f, 0.9f),
            new Pause(1.6f),
            Shift(Bertram, 0.7f, 0, 0.9f, 0.35f),
            new Pause(0.35f),
            Sound("story_bonk"),
            new TavroFlow_CameraShake { shakeDuration = 0.3f },
            new Pause(0.8f),
            Say(Bertram, Default, "Mark that one as \"delivered\"."),
        ]),
        // Why he reads them
        At(Bertram, 4, TGC.TimeEvent.Dusk, HeartSets.LastLetter,
        [
            See("He holds the last letter of the day against the sun. He puts it down again."),
            Shift("letter", -0.2f, 0.05f, 1.2f, 0.4f),
            Say(Bertram, Default, "Do you know how many letters I have carried? Sixty thousand, and a postcard."),
            Say(Bertram, Default, "None of them said \"Bertram\"."),
            .. Choose(
                Yes("Is that why you read them?", Say(Bertram, Default, "I come to \"I miss you\", and for a moment I do not look at the name.")),
                Yes("I'll write to you.", Heart(), Say(Bertram, Surprised, "To me? In ink?"), new Pause(1))),
            See("He straightens his cap. It is far too small, and he does it with great care."),
        ], inSun: true),
        // The ribbons
        At(Nana, 2, TGC.TimeEvent.Dusk, HeartSets.Ribbons,
        [
            See("A wall of ribbons: FIRST, FIRST, FIRST, FIRST. One of them says SECOND."),
            Say(Nana, Default, "One for every year since the flood. You may look, not breathe."),
            .. Choose(
                Yes("Who else was in it?", Say(Nana, Surprised, "In what?"), new Pause(1), Say(Nana, Default, "Nobody.")),
                Yes("Who won, that year?", Say(Nana, Angry, "Nobody. It wasn't good enough.")),
                Yes("Who's the judge?", Say(Nana, Angry, "I am. And I'm strict."))),
            Look(Nana, "Ribbons"),
            Move(Nana, Gesture.Dust),
            See("She dusts the SECOND, and hangs it back. It has the best place."),
            LookAtPlayers(Nana),
            Say(Nana, Think, "Best LEEKS I ever had, that year. I just didn't want me getting comfortable."),
        ]),
        // She is caught
        At(Nana, 4, TGC.TimeEvent.Dawn, HeartSets.Sprout,
        [
            Move(Nana, Gesture.Kneel),
            new Pause(2),
            Say(Nana, Smile, "Come on, little one. You take your time, I've got nowhere to be."),
            See("A twig cracks. It was you."),
            LookAtPlayers(Nana),
            Say(Nana, Angry, "I was threatening it."),
            .. Choose(
                Yes("It looked frightened.", Say(Nana, Default, "Good."), Heart()),
                Yes("You were being kind.", Say(Nana, Default, "Say that again and you'll get the spade. As a present."))),
            Set("hat", true),
            See("You leave. Behind you, she puts her hat over the sprout."),
        ]),
        // She hums
        At(Magda, 2, TGC.TimeEvent.Dusk, HeartSets.ElevenBoats,
        [
            See("Nobody is there but Magda and eleven boats. She hums, so low that you feel it in your boots."),
            new Act(static () => HeartSets.TurnBoats(Magda)),
            new Pause(2),
            Say(Magda, Scared, "(you heard that.)"),
            .. Choose(
                Yes("It was lovely.", Say(Magda, Scared, "(it was the anchor. it does that.)")),
                Yes("Hum along.", Set("boat 11", true), Shift("boat 11", 3.9f, -0.2f, -5.6f, 1.6f), new Pause(2), Heart())),
            Say(Magda, Smile, "(i only do it when nobody's here. today you can be nobody too.)"),
        ]),
        // Where her voice went
        At(Magda, 4, TGC.TimeEvent.Dawn, HeartSets.Cushion,
        [
            Say(Magda, Default, "(i wasn't always quiet. i used to say \"good morning\" so that it got brighter.)"),
            Say(Magda, Sad, "(then a baby cried. so i put my voice down somewhere, just for an hour.)"),
            .. Choose(
                Yes("Where?", Say(Magda, Sad, "(that's the thing. when i went back, it was gone.)")),
                Yes("You don't need to be loud.", Say(Magda, Smile, "(no. but i'd like to be asked to be quiet.)"), Heart())),
            Move(Magda, Gesture.LookRound),
            Set("hammer", true),
            See("She lifts the hammer, looks at the sleeping street, and puts it down on a cushion."),
            Say(Magda, Think, "(that baby's eight now. she commands a fort, and she can't hear me.)"),
            new If(static () => Now.Since(Milestone.EverythingIsBack)) { Say(Magda, Laugh, "NOW SHE SAYS I'M TOO LOUD!") },
        ]),
        // She was good at it
        At(Quill, 2, TGC.TimeEvent.Noon, HeartSets.Ladder,
        [
            See("Quill stands on a ladder and talks. Behind her, a vase leaves the top shelf."),
            Say(Quill, Default, "You see, the true art of the sword lies in..."),
            Shift("vase", -0.45f, 1.9f, -1, 0.5f),
            new Pause(0.5f),
            See("She catches it behind her back, without looking, and goes on talking."),
            Say(Quill, Default, "...in never noticing that you..."),
            Shift("inkwell", -1.35f, 1.9f, -1, 0.4f),
            new Pause(0.3f),
            Shift("globe", -0.9f, 2.7f, -0.9f, 0.4f),
            new Pause(0.3f),
            Shift("cat", 0.9f, 0.5f, -0.35f, 0.7f),
            new Act(static () => TavroPlayer.First?.character?.Find<Performer>()?.Do(Gesture.Hug)),      // there is one cat
            See("An inkwell, a globe, a cat. She catches all three, and puts the cat in your arms."),
            .. Choose(
                Yes("How did you do that?", Say(Quill, Surprised, "Do what?")),
                Yes("Push a book off the shelf.", Shift("book", -0.55f, 2, -0.45f, 0.5f), Move(Quill, Gesture.Take), Sound("story_paper"), new Pause(1),
                    Say(Quill, Surprised, "Oh, thank you, I was looking for that."), Heart())),
            Say(Quill, Think, "I used to teach this, I believe. Or it was forbidden, one of the two."),
        ]),
        // The green book
        At(Quill, 4, TGC.TimeEvent.Night, HeartSets.GreenBook,
        [
            Move(Quill, Gesture.Give),
            new Pause(1.4f),
            Say(Quill, Default, "Would you read me that? I haven't got my... never mind where they are."),
            Set("Diary", false),
            Set("stand", true),
            PlayersMove(Gesture.Read),
            new Pause(1),
            SayAs("The Diary", "Monday. Somebody came."),
            SayAs("The Diary", "Tuesday. Somebody came, I think it was the same somebody."),
            SayAs("The Diary", "Wednesday. It was."),
            See("It goes on like that, up to yesterday."),
            Say(Quill, Smile, "It's for the days when I can't find the others."),
            .. Choose(
                Yes("Write today's line.", PlayersMove(Gesture.Write, 2), new Pause(2), Heart()),
                Yes("It's a thick book.", Say(Quill, Smile, "I hoped it would have to be."))),
        ]),
        // His other patients
        At(Plaster, 2, TGC.TimeEvent.Dusk, HeartSets.Patients,
        [
            See("In a row of very small beds lie a bear, a rabbit, and a knitted giraffe with a stiff neck."),
            Say(Plaster, Scared, "Visiting hours are over. For them, I mean, not for... oh, come in."),
            Say(Plaster, Smile, "That's Mr. Brown, he came in with a loose eye. He was very brave, and I was quite brave."),
            .. Choose(
                Yes("You sewed that yourself?", Say(Plaster, Smile, "With a needle. They don't bl... they're full of wool.")),
                Yes("Shake the bear's paw.", PlayersMove(Gesture.Give), new Pause(1), Say(Plaster, Laugh, "He likes you. He doesn't get up for everybody."),
                    Heart())),
            Say(Plaster, Default, "People lose them, and they wash up here. I like them to be well when somebody comes."),
        ]),
        // The coat
        At(Plaster, 4, TGC.TimeEvent.Dusk, HeartSets.WhiteCoat,
        [
            Move(Plaster, Gesture.HoldOut),
            See("He holds his white coat by the shoulders, as if somebody were in it."),
            Say(Plaster, Think, "It was my mother's. She wasn't afraid of anything, she once took out her own tooth, whistling."),
            .. Choose(
                Yes("So you became a doctor.", Say(Plaster, Think, "I thought it came with the coat.")),
                Yes("You help people too.", Say(Plaster, Think, "Yes, but I shake. I told her so, and she said the soup stirs itself, then."), Heart())),
            Set("coat", false),
            See("He puts it on. It is a little too long, and he takes a tiny bottle out of the pocket."),
            Say(Plaster, Think, "This was in it. One sniffs at it when one is about to faint."),
            Move(Plaster, Gesture.Sniff),
            new Pause(2),
            Say(Plaster, Smile, "It's half empty."),
        ]),
        // The captain's secret
        At(Barge, 2, TGC.TimeEvent.Dusk, HeartSets.Tub,
        [
            new TavroFlow_CharacterChangeState { sceneItemName = Barge, state = TGC.UnitState.Sit },
            See("Barge sits in the tub, in two lifebelts. He wears a third one over his hat."),
            Say(Barge, Default, "It's the fashion."),
            .. Choose(
                Yes("Can you swim?", Say(Barge, Scared, "Not so loud, she'll hear you."), new Pause(1)),
                Yes("How deep is it?", Say(Barge, Scared, "To here."), new Pause(1), Say(Barge, Scared, "At high tide."))),
            Say(Barge, Sad, "Thirty years a captain, and I've never been in it. It's very big, and nobody's tidied it."),
            .. Choose(
                Yes("Step into the shallow water, hold out your hand.", PlayersMove(Gesture.HoldOut, 3), new Pause(3), Heart()),
                Yes("I won't tell anyone.", Say(Barge, Smile, "Aye. Same time tomorrow?"))),
            Say(Barge, Surprised, "It's only a bath that nobody's in."),
        ]),
        // How one loses a ship
        At(Barge, 4, TGC.TimeEvent.Dusk, HeartSets.EmptyBerth,
        [
            See("He looks at the place between two boats where there is no boat."),
            Say(Barge, Default, "That's where she was. A hundred feet long, and a bell you could hear at breakfast."),
            .. Choose(
                Yes("Did she sink?", Say(Barge, Default, "Sink? No. I'd gone back for my hat.")),
                Yes("Was there a storm?", Say(Barge, Default, "Not a breath of wind."))),
            Say(Barge, Think, "When I came out again, she'd sailed. They must have thought I was below."),
            Move(Barge, Gesture.TurnHat),
            See("He takes the hat off, and turns it round once."),
            Say(Barge, Default, "It's a good hat."),
        ], after: "perfectGift"),
        // The sign
        At(Fenwick, 2, TGC.TimeEvent.Dusk, HeartSets.NoSons,
        [
            Move(Fenwick, Gesture.Polish),
            See("Fenwick polishes his sign: FENWICK & SONS (NO SONS). He polishes the end of it longest."),
            .. Choose(
                Yes("Where are your sons?", Say(Fenwick, Default, "The sign was second-hand, my friend. It was cheaper with sons.")),
                Yes("Why not paint it over?", Say(Fenwick, Think, "I had the brush in my hand."))),
            Say(Fenwick, Smile, "One of them does the books, I always think. The other one's too honest, he'll have to be a dentist."),
            Look(Fenwick, "Nightstand"),
            See("He looks at two very small hats in the window. There is no price on them."),
            Say(Fenwick, Default, "You'd like them."),
        ]),
        // The watches
        At(Fenwick, 4, TGC.TimeEvent.Night, HeartSets.Watches,
        [
            Move(Fenwick, Gesture.Tie),
            See("The coat hangs open on a hook. Fenwick winds the watches, all forty of them."),
            .. Choose(
                Yes("What does that one cost?", Say(Fenwick, Default, "That one isn't for sale, my friend."), new Pause(1)),
                Yes("And that one?", Say(Fenwick, Default, "No. Nor that one, don't ask me about that one."))),
            Say(Fenwick, Think, "Somebody lost each of these. People do come back for a watch."),
            Move(Fenwick, Gesture.Listen),
            See("He holds the last one to his ear."),
            Say(Fenwick, Default, "It should be going when they do."),
            .. Choose(
                Yes("Wind one.", PlayersMove(Gesture.Tie, 1.6f), new Pause(1.6f), Heart()),
                Yes("And you sold me a box.", Say(Fenwick, Smile, "Business, my friend, is what I do in between."))),
        ]),
        // The medal at the back
        At(Tilly, 2, TGC.TimeEvent.Noon, HeartSets.Medals,
        [
            Move(Tilly, Gesture.HandsOnHips, 3),
            See("Tilly shows you her medals. One of them is pinned to the inside."),
            Say(Tilly, Default, "For lunch, for second lunch, and for the Battle of the Wasp. We lost, but I stayed."),
            .. Choose(
                Yes("And that one?", Say(Tilly, Angry, "Classified!")),
                Yes("What are they made of?", Say(Tilly, Angry, "Glory! And a box that had shoes in it."))),
            See("Moss turns the jacket inside out, gently. The medal says: FOR BRAVERY, AT THE DENTIST."),
            Say(Tilly, Sad, "I wasn't brave, I bit him. It was the only medal they had left."),
            .. Choose(
                Yes("Salute.", PlayersMove(Gesture.Salute), new Pause(1), Say(Tilly, Smile, "Stop it. Do it again."), Heart()),
                Yes("What did the dentist get?", Say(Tilly, Think, "A plaster. I signed it."))),
        ]),
        // The flag
        At(Tilly, 4, TGC.TimeEvent.Dusk, HeartSets.HighFlag,
        [
            new Pause(1),
            Shift(Tilly, -0.6f, 0, 0.4f, 1.4f),
            new Pause(1.6f),
            Say(Tilly, Default, "We've moved the flag up. Now you can see it from the sea."),
            .. Choose(
                Yes("Won't the enemy see it?", Say(Tilly, Default, "That's the trouble with flags.")),
                Yes("Who's out there?", Say(Tilly, Think, "Nobody. It's for whoever's looking."))),
            See("Moss puts a leaf in her hand. She holds on to it."),
            Say(Tilly, Default, "That's all, Private. You can go home."),
            new Pause(2),
            Say(Tilly, Default, "Or you can stay till it's dark. That's not an order."),
            .. Choose(
                Yes("Stay.", new TavroFlow_CameraFadeIn { fadeTime = 4, waitUntilFinished = true }, new Pause(1), Heart()),
                Yes("Go home.", Say(Tilly, Default, "Left, right, left! Mind the step!"))),
        ], inSun: true),
        // The label
        At(Moss, 2, TGC.TimeEvent.Day, HeartSets.BentGrass,
        [
            See("On his belt hangs a luggage label, like yours. It says TILLY, in crayon."),
            Say(Moss, Default, "Lost."),
            Move(Moss, Gesture.Point),
            See("He points at the river bank, at a place where the grass is still bent."),
            Say(Moss, Smile, "Found."),
            .. Choose(
                Yes("Who found you?", Say(Moss, Laugh, "Loud.")),
                Yes("Show him your own tag.", PlayersMove(Gesture.HoldOut, 2), Move(Moss, Gesture.FeelPockets), new Pause(2.4f), Heart())),
            See("Over the wall, Tilly gives an order to a cloud."),
        ]),
        // The long speech
        At(Moss, 4, TGC.TimeEvent.Dusk, HeartSets.LongSpeech,
        [
            See("Moss has washed his ears. He opens his mouth, and closes it again."),
            Say(Moss, Default, "Thank you."),
            Heart(),
            Set("saucepan", true),
            Sound("story_spoons"),
            new Pause(1),
            Say(Tilly, Surprised, "That was meant to last him until spring!"),
        ]),
        // He has cards
        At(Attendant, 2, null, HeartSets.HisCards,
        [
            See("The Attendant holds a stack of small cards. He reads from the first."),
            Say(Attendant, Smile, "\"Have you come far?\""),
            .. Choose(
                Yes("From the farm.", Say(Attendant, Smile, "\"How marvellous. And did you bring the weather?\"")),
                Yes("Are you reading that?", Say(Attendant, Scared, "\"Ha ha ha.\""), new Pause(1))),
            Say(Attendant, Sad, "I wrote these for customers. I've played both parts since the beginning."),
            .. Choose(
                Yes("Take a card, and read your part.", Say(Attendant, Surprised, "You're much better than I was."), Heart()),
                Yes("Just say something.", Say(Attendant, Think, "I..."), new Pause(1), Say(Attendant, Smile, "I have a very large foot."))),
        ]),
        // The bow tie
        At(Attendant, 4, TGC.TimeEvent.Dusk, null,
        [
            .. Choose(
                Yes("Where did you get the bow tie?")),
            See("He touches it, with two enormous fingers."),
            Say(Attendant, Default, "I was a coat stand then, by a door. No arms to speak of."),
            Say(Attendant, Default, "A small boy put it on me, for a joke. He bowed, and said \"good evening, sir\"."),
            See("Snow falls. He waits until it has finished."),
            Say(Attendant, Smile, "One has tried to live up to it."),
            Heart(),
        ]),
        // Why no stray comes to the farm
        At(Goose, 3, TGC.TimeEvent.Night, HeartSets.AtTheFence,
        [
            Shift("visitor", -0.9f, 0, -1.9f, 1.2f),
            See("A Cuffy comes flying, as far as the fence. It sees the goose, and remembers something."),
            Shift("visitor", 7, 3, -9, 2.2f),
            Say(Goose, Default, "Honk."),
            See("No stray has ever set foot on this farm. Nobody has ever asked why."),
        ]),
    ];

    /// <summary>Nobody talks with the goose of Pawport. Whoever looks at it when it has something on its mind sees that.</summary>
    public static SceneObject MakeGoose()
    {
        // The flowchart block, the place where players gather and the sign all go by this one
        // name, so that looking at the goose leads to the block below. It is not the same thing as
        // Goose from Cast, which says who somebody is: that one is used to find the scene, to
        // count hearts and to name what has been seen. Changing one of the two doesn't change the
        // other.
        const string goose = "goose";
        // Condition and lines are both taken from this one topic, so the sign and the block can't
        // disagree about which scene is meant. First throws if All has no scene for the goose, so
        // removing that scene means removing this object as well. If the goose got a second scene,
        // only the earlier one in the list would be found here, while MakeFriends would wait until
        // both had been seen before it made the goose a best friend.
        var scene = All().First(static topic => topic.Who == Goose);
        return new("heart of the goose")
        {
            Components =
            {
                new Flowchart("heart of the goose")
                {
                    // The lines come ready from At: they already lower the flag, set up the
                    // postcard and set the switch that marks the scene as seen. So nothing of that
                    // is repeated here, and the block only adds what a talk would otherwise bring
                    // along: players gather, the event is activated, and afterwards it is
                    // deactivated. The last step has to stay behind the scene's lines. The sign
                    // asks scene.IsNow, which wants three hearts and night, and which turns false
                    // once the scene has been seen.
                    [goose] = [GatherAt(goose), new TavroFlow_ActivateEvent(), .. scene.Lines, new TavroFlow_DeactivateEvent()],
                },
                Chapter2.Sign(goose, scene.IsNow),
            },
        };
    }

    /// <summary>
    /// Whoever has told players everything, and has nothing more to ask of them, likes them best. No answer that he once liked less stands between them for
    /// good.
    /// </summary>
    public static SceneObject MakeFriends() => new("best friends")
    {
        Components =
        {
            new Flowchart("best friends")
            {
                // The query makes one If for each person who has a scene in All. Which scenes
                // belong to whom is settled when the flowchart is built; whether they have
                // happened is asked when the block runs. An example: Tolliver's two scenes must
                // both have been seen, and the story must be over, before he is raised to five
                // hearts. With only the first one seen, nothing happens. A new scene in All
                // therefore also delays this for its person. The block may run again later, as
                // Befriend then adds nothing.
                ["BestFriends"] =
                [
                    .. from topic in All()
                       group topic.Name by topic.Who into scenes
                       select new If(() => HasDoneAllFor(scenes.Key) && scenes.All(Now.HasHappened)) { new Act(() => Befriend(scenes.Key)) },
                ],
            },
            Waiting.Places("BestFriends"),
        },
    };

    /// <summary>
    /// Adds just what is missing up to BestFriends: with two hearts it adds 3, with five it adds 0.
    /// Math.Max keeps the number from going below zero, so somebody who already had more than five
    /// would lose nothing. This is why the block "BestFriends" needs no note of whom it has raised
    /// before. It takes a point to be worth one heart, as it subtracts hearts and adds points.
    /// Without a selected player nothing is done.
    /// </summary>
    private static void Befriend(string who) =>
        TavroUserData.GetSelectedPlayerData()?.AddNPCFriendshipPoint(who, Math.Max(0, BestFriends - Now.Hearts(who)));

    /// <summary>He likes them more for it when the scene is over: whoever leaves before that sees it again, and is not liked twice.</summary>
    private static LikesMore Heart() => new();

    /// <summary>
    /// Raising the flag is all it does, so an answer can hold it at any place, and two of them in
    /// one scene still make one heart. The type matters as much as the flag: CanPlease looks for it
    /// among the lines to find out whether a scene can end with a heart at all. A plain Act that
    /// set _isLikedMore would be overlooked there, and in a scene without another Heart() the heart
    /// at the end would be missing.
    /// </summary>
    private sealed class LikesMore : Command
    {
        protected override void Do() => _isLikedMore = true;
    }

    /// <summary>
    /// Looks through the lines when the topic is built, not when it is played, so it says whether a
    /// heart can be won, not whether it was. It goes down into each Branch, and into branches
    /// within those, and stops at the first LikesMore. In Bertram's first scene it finds the one
    /// under "Move the cross."; in Nana's ribbons it finds none, and At leaves out the closing If.
    /// A new kind of command that holds others has to be a Branch, or a Heart() inside it won't be
    /// noticed.
    /// </summary>
    private static bool CanPlease(Command line) => line is LikesMore || line is Branch branch && branch.Any(CanPlease);

    /// <param name="hour">When it can happen; null is any hour.</param>
    /// <param name="after">An errand that must be done.</param>
    /// <param name="set">Where it is played; null is wherever they talk.</param>
    /// <param name="inSun">Not in the dark that follows.</param>
    private static Topic At(string who, int hearts, TGC.TimeEvent? hour, Postcard? set, Command[] lines, string after = "", bool inSun = false)
    {
        // This name is the scene's identity: the condition asks whether it has happened, the
        // switch and the step are set under it, and MakeFriends gets it through topic.Name. Two
        // other places write the same pattern out for themselves: HavePromisedToWrite has
        // "hearts4_npc_bertram", and IsFriend puts together the name of the first scene with two
        // hearts. If the pattern, or the number of hearts in such a scene, is changed, those have
        // to follow, and scenes that players have already seen would count as new.
        string scene = $"hearts{hearts}_{who}";
        // Between EverythingIsGone and EverythingIsBack it stays shut. Dawn, Day and Dusk scenes
        // may also be played in the next hour, unless inSun; Noon and Night only in their own.
        // Without a postcard the lines are played as they are. The switch comes after them, so
        // that whoever leaves early can return, and the heart comes last, only if an answer raised
        // the flag. The Step beside it keeps that choice: for Bertram it is the promise to write,
        // as no other answer of his has a Heart().
        return new(who, scene,
            () => IsFriend(who, hearts) && !Now.HasHappened(scene) && !(Now.Since(Milestone.EverythingIsGone) && !Now.Since(Milestone.EverythingIsBack))
                && (hour == null || IsTimeFor(hour.Value, inSun)) && (after.Length == 0 || Now.IsQuest(after, Done)),
        [
            new Act(static () => _isLikedMore = false),
            .. set?.Play(who, lines) ?? lines,
            new TavroFlow_SetEventSelfSwitch { eventID = scene, selfSwitch = Switch_B },
            .. lines.Any(CanPlease) ? (Command[])[new If(static () => _isLikedMore) { Step(scene, Switch_B), Stage.Heart(who) }] : [],
        ]) { Order = Topic.Later };
    }

    /// <summary>
    /// Some have few hearts to give: one answer that they like less, and they would never open up. Whoever has done the last thing that can be done for them is
    /// their friend all the same.
    /// </summary>
    private static bool IsFriend(string who, int hearts) =>
        Now.Hearts(who) >= hearts || HasDoneAllFor(who) && (hearts == First || Now.HasHappened($"hearts{First}_{who}"));

    /// <summary>
    /// Says when somebody has nothing more to ask, which stands in for missing hearts. IsFriend
    /// uses it so: with one heart from Dulcie and "favoriteDessert" done, her first scene opens all
    /// the same, and the one for four hearts once the first has been seen. MakeFriends wants it
    /// besides all scenes. Whoever isn't named here, such as Wren, Magda or Quill, has to wait for
    /// the end of the story, and so would a new villager without a line of his own. The goose needs
    /// both the battle and the end.
    /// </summary>
    private static bool HasDoneAllFor(string who) => who switch
    {
        Dulcie => Now.IsQuest("favoriteDessert", Done),
        Bertram => Now.IsQuest("findRelic_1", Done),
        Nana => Now.IsQuest("farmingTrial", Done),
        Plaster => Now.IsQuest("injuredPerson", Done),
        Barge => Now.IsQuest("perfectGift", Done),
        Fenwick => Now.IsQuest("suspiciousDeal_3", Done),
        Tilly or Moss => Now.IsQuest("runningErrand_1", Done),
        Goose => Now.Since(Milestone.StoryIsOver) && Now.IsQuest("runningErrand_1", Done),
        _ => Now.Since(Milestone.StoryIsOver),
    };

    /// <summary>
    /// Players get up when dawn is over, dusk is gone in three minutes, and the way to the fort takes half a morning. So who opens his heart at such an hour
    /// does so in the next one, too.
    /// </summary>
    private static bool IsTimeFor(TGC.TimeEvent hour, bool inSun) =>
        TavroUIDayAndNightTime.core?.GetTimeEvent() is { } now
        && (now == hour || !inSun
            && (hour, now) is (TGC.TimeEvent.Dawn, TGC.TimeEvent.Day) or (TGC.TimeEvent.Day, TGC.TimeEvent.Noon) or (TGC.TimeEvent.Dusk, TGC.TimeEvent.Night));
}
