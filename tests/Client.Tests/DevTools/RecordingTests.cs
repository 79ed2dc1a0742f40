using Orlen.Butterfly;
using Vantor.Data.Serialize;
using static Orlen.Butterfly.AutoGenerate.TranslaterDefine;

namespace Vantor.Tests.DevTools;

public sealed class RecordingTests : IDisposable
{
    private readonly string _folder = Path.Combine(Path.GetTempPath(), $"vantor-test-{Guid.NewGuid():N}");

    public void Dispose()
    {
        Translater.SavePath = "";
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void A_battle_is_recorded_from_its_beginning_and_kept_where_one_wants_it()
    {
        Translater.AddNewCache(new() { actionType = MsgTypes.Battle_End }); // of a battle that nobody records
        Translater.BeginCache(7, 3, 1001, 1002);
        Translater.AddNewCache(new() { actionType = MsgTypes.Lock_Target, bFps = 30, eFps = 45, recUnits = { 1, 2 } });
        Translater.SaveCache2File(Translater.EndCache()!);
        Translater.SavePath = _folder;
        Translater.SaveCache2File(Translater.EndCache()!);

        var kept = ObjectFormat.Read<CacheFile>(File.ReadAllBytes(Assert.Single(Directory.GetFiles(_folder, "rec*.btf"))));
        Assert.Equal((7u, 3, 1002u), (kept.BattleID, kept.eCombatType, kept.UserIDs[1]));
        var record = Assert.Single(kept.recList);
        Assert.Equal((MsgTypes.Lock_Target, 30, 45, 2), (record.actionType, record.bFps, record.eFps, record.recUnits[1]));
    }
}
