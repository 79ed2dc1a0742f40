// Measures the time and memory for reading the 20 design tables that the game loads at its start. The samples have as many rows as a live game's tables.
using System.Diagnostics;
using Vantor.Data.Scheme.Info;
using Vantor.Data.Scheme.Info.BattleEvent;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources.Data;
using Vantor.Tables.Tests;

const int runs = 20;

(Type Table, int Rows)[] sizes =
[
    (typeof(BuildingInfoList), 500), (typeof(HeroInfoList), 10_000), (typeof(SkillInfoList), 10_000), (typeof(SummonerList), 1000),
    (typeof(BevFile), 500), (typeof(AnimationModuleRes), 1000), (typeof(MapInfoList), 100), (typeof(DungeonInfoList), 2000),
    (typeof(BattleEventFile), 500), (typeof(PlayInfoList), 500), (typeof(MagicInfoList), 100), (typeof(BuffInfoList), 10_000),
    (typeof(GuildInfo), 50), (typeof(GuildBuildingInfoList), 100), (typeof(NPCInfoList), 10_000), (typeof(ItemInfoList), 10_000),
    (typeof(LordMonsterInfoList), 500), (typeof(DungeonSceneInfoList), 100), (typeof(MapAreaInfoList), 100), (typeof(MapEventInfoList), 1000),
];

// Both processes compute this same path, which is how the second one finds the samples.
var folder = Path.Combine(Path.GetTempPath(), "table-benchmark");
// Any argument at all selects the reading branch, whatever its text.
if (args is not []) // this is the second process, which the first one starts below
{
    Measure();
    return;
}
Directory.CreateDirectory(folder);
foreach (var (table, rows) in sizes)
{
    SerializeClass.GetInstance().Save(Path.Combine(folder, table.Name), SampleTable.Create(table, rows));
}
// Runs in a new process, which hasn't read any table yet.
using var reader = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, "read"))!;
// The folder may only be deleted after the other process has ended, since that one loads its files
// from there.
reader.WaitForExit();
Directory.Delete(folder, true);

void Measure()
{
    // Loading all files up front keeps the disk out of the timed part.
    var files = sizes.Select(size => File.ReadAllBytes(Path.Combine(folder, size.Table.Name))).ToArray();
    var megabytes = files.Sum(file => (long)file.Length) / 1e6;
    // Taken after a forced collection and with the file contents already in memory, so that the
    // later difference doesn't include them.
    var before = GC.GetTotalMemory(true);
    for (var run = 0; run < runs; run++)
    {
        // Each run fills new, empty objects, which are made before the clock starts.
        var tables = sizes.Select(size => Activator.CreateInstance(size.Table)!).ToArray();
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var cpuTime = Environment.CpuUsage.TotalTime;
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < files.Length; i++)
        {
            SerializeClass.GetInstance().Read(files[i], tables[i]);
        }
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        cpuTime = Environment.CpuUsage.TotalTime - cpuTime;
        // Counts only what this thread allocated, whereas the processor time above covers all
        // threads of the process.
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        // Run 0 shows the cost in a fresh process, and run 19 the cost once code and caches are
        // warm.
        if (run is 0 or runs - 1)
        {
            Console.WriteLine($"{(run == 0 ? "first time" : "later")}: {time:0} ms (goal 150), {cpuTime.TotalMilliseconds:0} ms of work on all cores");
            var kept = (GC.GetTotalMemory(true) - before) / 1e6;
            // An upper estimate, as if nothing were freed while reading: 10 MB of files and 30 MB
            // of allocations give 40 MB.
            var peak = megabytes + (allocated / 1e6);
            Console.WriteLine($"    {megabytes:0.0} MB of files become {kept:0.0} MB of tables, {kept / megabytes:0.0} times as much; loading takes up to {peak:0.0} MB, {peak / kept:0.0} times the tables' own size (goal 2)");
        }
        // Without this use after the measurement, the collector could free the tables before their
        // size is taken.
        GC.KeepAlive(tables);
    }
}
