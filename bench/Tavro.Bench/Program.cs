using Tavro.Bench;

// dotnet run -c Release --project bench/Tavro.Bench             steps, interface, start
// dotnet run -c Release --project bench/Tavro.Bench -- frames   the look scene by feature, in a window
// -- places the farm, the village, the Cellar, the bag, two players and a fight, in a window; a folder after it keeps pictures
//                                                      -- islands  every island at noon, or those with these ids, with its most expensive place, in a window
//                                                      -- start    how long players wait for the title and for their first step
//                                                      -- saves    how long the game stands still while it is kept
if (args is ["frames"])
    Frames.Measure();
else if (args is ["islands", .. var ids])
    Places.MeasureIslands(ids);
else if (args is ["start"])
    Waiting.Measure();
else if (args is ["saves"])
    Saves.Measure();
else if (args is ["places", ..])
    Places.Measure(args.ElementAtOrDefault(1));
else
{
    Boot.Measure();
    Steps.Measure();
    Widgets.Measure();
    Farm.Measure();
}
