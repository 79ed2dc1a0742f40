using BattleServerMsg;
using Google.Protobuf;
using Vantor.Tools;

namespace Vantor.Battle;

/// <summary>Reports of battles that are over. Those from the report server are kept on this device.</summary>
internal static class BattleReports
{
    /// <summary>They lie in folders by the hour in which their battles were fought, on a clock so far from UTC.</summary>
    private const int _hours = -5;

    /// <param name="time">Seconds.</param>
    /// <returns>Null if there is none that can be read.</returns>
    public static async Task<MSG_BATTLE_REPORT?> Find(long time, ulong id)
    {
        var hour = DateTimeOffset.FromUnixTimeSeconds(time).AddHours(_hours);
        var path = FormattableString.Invariant($"{hour:yyyyMMdd}/{hour:HH}/{BuildSettings.Get("GameId")}.{id}.gz");
        var file = Path.Combine(Folders.Data, "gzc", path);
        if (File.Exists(file) && Read(File.ReadAllBytes(file), file) is { } kept)
        {
            return kept;
        }
        var report = await Download($"{BuildSettings.Get("ReportServer")}{path}");
        if (report != null)
        {
            Keep(report, file);
        }
        return report;
    }

    public static async Task<MSG_BATTLE_REPORT?> Download(string address)
    {
        var request = WebRequest.GetOrRead(address);
        await Tasks.Until(() => request.IsDone);
        if (!request.IsSuccess)
        {
            Log.Warning($"ShowBattleRecord Exception:{request.Error} by httpUrl:{address}");
            return null;
        }
        return Read(request.Bytes, address);
    }

    /// <summary>It can be watched all the same.</summary>
    private static void Keep(MSG_BATTLE_REPORT report, string file)
    {
        try
        {
            SafeFile.Write(file, report.ToByteArray());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"the battle report {file} isn't kept: {error.Message}");
        }
    }

    private static MSG_BATTLE_REPORT? Read(byte[] report, string source)
    {
        try
        {
            return MSG_BATTLE_REPORT.Parser.ParseFrom(report);
        }
        catch (InvalidProtocolBufferException e)
        {
            Log.Warning($"the battle report {source} can't be read: {e.Message}");
            return null;
        }
    }
}
