using BattleServerMsg;
using Google.Protobuf;
using Vantor.Tools;

namespace Vantor.Battle;

/// <summary>Reports of battles that are over. Those from the report server are kept on this device.</summary>
internal static class BattleReports
{
    /// <summary>They lie in folders by the hour in which their battles were fought, on a clock so far from UTC.</summary>
    private const int _hours = -5;

    /// <summary>Where the report server keeps them.</summary>
    private static string hUrl => BuildSettings.Get("ReportServer") + "/storage/data_8days/";

    private static string GameID => BuildSettings.Get("GameId");

    /// <param name="time">Seconds.</param>
    /// <returns>Null if there is none that can be read.</returns>
    public static async Task<MSG_BATTLE_REPORT?> Find(long time, ulong id)
    {
        var hour = DateTimeOffset.FromUnixTimeSeconds(time).AddHours(_hours);
        var path = FormattableString.Invariant($"{hour:yyyyMMdd}/{hour:HH}/{GameID}.{id}.gz");
        var file = Path.Combine(Folders.Data, "gzc", path);
        if (LoadGZ(file) is { } kept)
        {
            return kept;
        }
        var address = $"{hUrl}{path}";
        var bytes = await Fetch(address, "httpUrl");
        var report = Read(bytes, address);
        if (report != null)
        {
            CreateFile(file, bytes!);
        }
        return report;
    }

    public static async Task<MSG_BATTLE_REPORT?> Download(string address) => Read(await Fetch(address, "localPath"), address);

    private static async Task<byte[]?> Fetch(string address, string kind)
    {
        var request = WebRequest.GetOrRead(address);
        await Tasks.Until(() => request.IsDone);
        if (!request.IsSuccess)
        {
            Log.Warning($"ShowBattleRecord Exception:{request.Error} by {kind}:{address}");
            return null;
        }
        return request.Bytes;
    }

    /// <returns>Null if it isn't kept, or can't be read any more.</returns>
    private static MSG_BATTLE_REPORT? LoadGZ(string file)
    {
        try
        {
            return File.Exists(file) ? Read(File.ReadAllBytes(file), file) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"the battle report {file} can't be opened: {error.Message}");
            return null;
        }
    }

    /// <summary>As it came. Where it can't be kept, it can be watched all the same.</summary>
    private static void CreateFile(string file, byte[] report)
    {
        try
        {
            SafeFile.Write(file, report);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"the battle report {file} isn't kept: {error.Message}");
        }
    }

    private static MSG_BATTLE_REPORT? Read(byte[]? report, string source)
    {
        try
        {
            return report == null ? null : MSG_BATTLE_REPORT.Parser.ParseFrom(report);
        }
        catch (InvalidProtocolBufferException e)
        {
            Log.Warning($"the battle report {source} can't be read: {e.Message}");
            return null;
        }
    }
}
