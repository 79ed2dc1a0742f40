using BattleServerMsg;
using Google.Protobuf;
using Vantor.Tools;

namespace Vantor.Battle;

/// <summary>Loads the reports of past battles. Those from the report server are also stored on this device.</summary>
internal static class BattleReports
{
    /// <summary>Hours from UTC to the time zone in which reports are sorted into folders by date and hour.</summary>
    private const int _utcOffsetHours = -5;

    /// <summary>Maximum size of a report in bytes. One with four full islands, all their heroes and 500 actions has about 50 KB.</summary>
    private const int _maxSize = 256 * 1024;

    /// <summary>Maximum number of players, buildings and heroes in a report. Four full islands with 20 heroes each have about 250.</summary>
    private const int _maxUnits = 1000;

    /// <summary>Address of the reports on the report server.</summary>
    private static string hUrl => BuildSettings.Get("ReportServer").TrimEnd('/') + "/storage/data_8days/";

    private static string GameID => BuildSettings.Get("GameId");

    /// <summary>Returns the report of a past battle; null if there is none or it can't be read.</summary>
    /// <param name="time">When the battle was fought, in seconds since 1970.</param>
    /// <param name="id">The number of the report.</param>
    public static async Task<MSG_BATTLE_REPORT?> Find(long time, ulong id)
    {
        var hour = DateTimeOffset.FromUnixTimeSeconds(time).AddHours(_utcOffsetHours);
        var path = FormattableString.Invariant($"{hour:yyyyMMdd}/{hour:HH}/{GameID}.{id}.gz");
        var file = Path.Combine(Folders.Data, "gzc", path);
        if (LoadGZ(file) is { } stored)
        {
            return stored;
        }
        var address = $"{hUrl}{path}";
        var bytes = await Fetch(address, "httpUrl");
        var report = ParseReport(bytes, address);
        if (report != null)
        {
            CreateFile(file, bytes!);
        }
        return report;
    }

    /// <summary>Returns the report in the file at this address; null if there is none or it can't be read.</summary>
    public static async Task<MSG_BATTLE_REPORT?> Load(string address) => ParseReport(await Fetch(address, "localPath"), address);

    /// <param name="kind">What the log calls the address.</param>
    private static async Task<byte[]?> Fetch(string address, string kind)
    {
        var request = WebRequest.GetOrRead(address);
        await Tasks.Until(() => request.IsDone);
        if (!request.IsSuccess)
        {
            Log.Error($"ShowBattleRecord Exception:{request.Error} by {kind}:{address}");
            return null;
        }
        return request.Bytes;
    }

    /// <summary>Returns a stored report; null if there is none or it can't be read. Despite its name, the .gz file isn't compressed.</summary>
    private static MSG_BATTLE_REPORT? LoadGZ(string file)
    {
        try
        {
            return File.Exists(file) ? ParseReport(File.ReadAllBytes(file), file) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"the battle report {file} can't be opened: {error.Message}");
            return null;
        }
    }

    /// <summary>Stores a report as it was received. If that fails, the report can still be shown.</summary>
    private static void CreateFile(string file, byte[] report)
    {
        try
        {
            SafeFile.Write(file, report);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"the battle report {file} can't be stored: {error.Message}");
        }
    }

    /// <summary>Reads a report. Returns null if it is damaged or incomplete, or so large that the game would freeze.</summary>
    private static MSG_BATTLE_REPORT? ParseReport(byte[]? bytes, string source)
    {
        if (bytes == null)
        {
            return null;
        }
        try
        {
            var report = MSG_BATTLE_REPORT.Parser.ParseFrom(bytes);
            if (report.Players.All(player => player.PlayerId != report.InitiatorId))
            {
                Log.Warning($"the battle report {source} is empty, or doesn't contain player {report.InitiatorId}, who started the battle");
                return null;
            }
            var units = report.Players.Sum(static player => 1 + player.Builds.Count + player.Armys.Count);
            if (bytes.Length <= _maxSize && units <= _maxUnits)
            {
                return report;
            }
            Log.Warning($"the battle report {source} is too large: {bytes.Length} bytes, {units} players, buildings and heroes");
            return null;
        }
        catch (InvalidProtocolBufferException e)
        {
            Log.Warning($"the battle report {source} can't be read: {e.Message}");
            return null;
        }
    }
}
