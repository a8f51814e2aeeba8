using Tavro.Bench;

// dotnet run -c Release --project bench/Tavro.Bench             steps, interface, start
// dotnet run -c Release --project bench/Tavro.Bench -- frames   the look scene by feature, in a window
if (args is ["frames"])
    Frames.Measure();
else
{
    Boot.Measure();
    Steps.Measure();
    Widgets.Measure();
    Farm.Measure();
}
