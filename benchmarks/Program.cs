/*
 * Maps each name to a description and an action, so a new measurement only needs an entry here to
 * be both runnable and listed.
 */
using Vantor.Benchmarks;

// Runs the measurement that the command line names. Without a name, lists the names.
var measurements = new Dictionary<string, (string Subject, Action<string[]> Run)>
{
    ["bus"] = ("sends messages inside the client", static _ => Bus.Run()),
    ["controls"] = ("draws 500 controls in memory; with a file name, only saves their picture", Controls.Run),
    ["frames"] = ("runs frames of typical scenes; needs a screen", static _ => Frames.Run()),
    ["loading"] = ("loads 200 assets, and takes objects from a pool", static _ => Loading.Run()),
    ["messages"] = ("receives messages from a server", static _ => Messages.Run()),
    ["paths"] = ("searches paths on the world map", static _ => Paths.Run()),
    ["sea"] = ("shows the world map with many islands; needs a screen", static _ => Sea.Run()),
    ["skins"] = ("opens a screen of 200 controls, and scrolls through 10,000 rows; with \"window\", also draws them", Skins.Run),
    ["tables"] = ("reads 20 large design tables", Tables.Run),
};
// The arguments after the name go to the action: "skins window" calls Skins.Run with just
// "window". Entries with a discarded parameter ignore such arguments.
if (args is [var name, .. var options] && measurements.TryGetValue(name, out var measurement))
{
    measurement.Run(options);
    return 0;
}
foreach (var (listedName, (subject, _)) in measurements)
{
    Console.WriteLine($"{listedName,-10}{subject}");
}
// A missing name counts as a request for the list and gives 0; an unknown name prints the same
// list but gives 2.
return args is [] ? 0 : 2;
