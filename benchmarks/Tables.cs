/*
 * Writes a sample file for each table type, then starts the program again to read them, so that
 * the first reading is measured in a fresh process. Run takes either role, depending on its
 * options: without the read option it creates the folder, saves the samples, waits for the second
 * process and cleans up. With it, Read loads the files and deserializes them repeatedly, printing
 * figures for the first and the last run. The two processes share nothing but the folder and the
 * list of sizes.
 */
using Vantor.Data.Scheme.Info;
using Vantor.Data.Scheme.Info.BattleEvent;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources.Data;
using Vantor.Tables.Tests;

namespace Vantor.Benchmarks;

/// <summary>
/// Measures the time and memory for reading the 20 design tables that the game loads at its start. The samples have as many rows as a live game's tables.
/// </summary>
internal static class Tables
{
    private const int _runs = 20;
    /// <summary>
    /// Passed to the second process and matched there, so both sides have to use this constant.
    /// </summary>
    private const string _read = "read";

    private static readonly string _folder = Path.Combine(Path.GetTempPath(), "table-benchmark");

    /// <summary>
    /// The type's name also serves as its file name, so no two entries may have types of the same
    /// name.
    /// </summary>
    private static readonly (Type Table, int Rows)[] _sizes =
    [
        (typeof(BuildingInfoList), 500), (typeof(HeroInfoList), 10_000), (typeof(SkillInfoList), 10_000), (typeof(SummonerList), 1000),
        (typeof(BevFile), 500), (typeof(AnimationModuleRes), 1000), (typeof(MapInfoList), 100), (typeof(DungeonInfoList), 2000),
        (typeof(BattleEventFile), 500), (typeof(PlayInfoList), 500), (typeof(MagicInfoList), 100), (typeof(BuffInfoList), 10_000),
        (typeof(GuildInfo), 50), (typeof(GuildBuildingInfoList), 100), (typeof(NPCInfoList), 10_000), (typeof(ItemInfoList), 10_000),
        (typeof(LordMonsterInfoList), 500), (typeof(DungeonSceneInfoList), 100), (typeof(MapAreaInfoList), 100), (typeof(MapEventInfoList), 1000),
    ];

    public static void Run(string[] options)
    {
        // The second process gets "tables" and "read"; the program's entry point takes off the
        // first, which leaves just this one option.
        if (options is [_read]) // this is the second process, which the first one starts below
        {
            Read();
            return;
        }
        Directory.CreateDirectory(_folder);
        foreach (var (table, rows) in _sizes)
        {
            SerializeClass.GetInstance().Save(Path.Combine(_folder, table.Name), SampleTable.Create(table, rows));
        }
        // Reads in a new process, which hasn't read any table yet.
        using var reader = Process.Start(Environment.ProcessPath!, ["tables", _read]);
        // Keeps the samples in place until the second process has finished with them.
        reader.WaitForExit();
        Directory.Delete(_folder, true);
    }

    private static void Read()
    {
        // The order follows the list of sizes, so files[i] and tables[i] below belong to the same
        // type.
        var files = _sizes.Select(static size => File.ReadAllBytes(Path.Combine(_folder, size.Table.Name))).ToArray();
        var megabytes = files.Sum(static file => (long)file.Length) / 1e6;
        // The file contents are already included here, which leaves only the tables in the
        // difference taken later.
        var before = GC.GetTotalMemory(true);
        for (var run = 0; run < _runs; run++)
        {
            var tables = _sizes.Select(static size => Activator.CreateInstance(size.Table)!).ToArray();
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            var cpuTime = Environment.CpuUsage.TotalTime;
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < files.Length; i++)
            {
                SerializeClass.GetInstance().Read(files[i], tables[i]);
            }
            var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Can exceed the elapsed time when several threads work: 100 ms on each of two cores
            // make 200 ms.
            cpuTime = Environment.CpuUsage.TotalTime - cpuTime;
            allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
            if (run is 0 or _runs - 1)
            {
                Console.WriteLine($"{(run == 0 ? "first time" : "later")}: {time:0} ms (goal 150), {cpuTime.TotalMilliseconds:0} ms of work on all cores");
                // The forced collection removes temporary objects first, so what remains beyond
                // the starting value is mainly the tables.
                var kept = (GC.GetTotalMemory(true) - before) / 1e6;
                // Adds everything allocated on this thread to the files, as though no garbage were
                // collected during the reading.
                var peak = megabytes + (allocated / 1e6);
                Console.WriteLine($"    {megabytes:0.0} MB of files become {kept:0.0} MB of tables, {kept / megabytes:0.0} times as much; loading takes up to {peak:0.0} MB, {peak / kept:0.0} times the tables' own size (goal 2)");
            }
            // Keeps the tables reachable until their memory has been measured.
            GC.KeepAlive(tables);
        }
    }
}
