using Orlen.Butterfly;
using Vantor.Data.Serialize;
using MsgTypes = Orlen.Butterfly.AutoGenerate.TranslaterDefine.MsgTypes;

namespace Vantor.Tests.DevTools;

/// <summary>Tests the developers' recording of what happens to units in a battle.</summary>
public sealed class RecordingTests : IDisposable
{
    /// <summary>The folder for recordings. It doesn't exist until a recording is saved.</summary>
    private readonly string _folder = Path.Combine(Path.GetTempPath(), $"vantor-test-{Guid.NewGuid():N}");

    public void Dispose()
    {
        Translater.SavePath = "";
        Directory.Delete(_folder, true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Practice_battle_records_its_units_and_their_deaths(bool isGivenUp)
    {
        using var game = TestGame.Playing();
        using var recorder = TrialRecorder.Begin(); // records practice battles; Translater saves them
        Translater.SavePath = _folder;
        const int dungeon = 1; // both the player and the enemy get its buildings
        BattleScheduler.singleton.RequestBattle(E_CombatType.Trial, -1, dungeon, dungeon); // the -1 isn't used
        game.Until(static () => BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE, "the start");
        if (isGivenUp)
        {
            game.Pass(20); // no unit has died by then
            BattleScheduler.singleton.ForceCloseBattle();
        }
        for (var i = 0; i < 180 && !Directory.Exists(_folder); i++)
        {
            game.Pass(1);
        }

        var recording = Read();
        Assert.Equal((int)E_CombatType.Trial, recording.eCombatType);
        Assert.Equal(2, recording.UserIDs.Length);
        var created = recording.recList.Where(static record => record.actionType == MsgTypes.Create_Entity).SelectMany(static record => record.recUnits).ToHashSet();
        // In a record of deaths, the first unit has killed the others.
        var dead = recording.recList.Where(static record => record.actionType == MsgTypes.Entity_Dead).SelectMany(static record => record.recUnits.Skip(1)).ToArray();
        Assert.Equal(isGivenUp, dead.Length == 0);
        Assert.Empty(dead.Except(created));
        Assert.Equal(MsgTypes.Battle_End, recording.recList[^1].actionType);
    }

    [Fact]
    public void Recording_starts_with_the_battle_and_can_be_saved()
    {
        Translater.AddNewCache(new() { actionType = MsgTypes.Battle_End }); // belongs to a battle that isn't recorded
        Translater.BeginCache(7, 3, 1001, 1002); // battle 7 of type 3, between the players 1001 and 1002
        Translater.AddNewCache(new() { actionType = MsgTypes.Lock_Target, bFps = 30, eFps = 45, recUnits = { 1, 2 } }); // from frame 30 to 45
        var ended = Translater.EndCache()!;
        Translater.SaveCache2File(ended); // writes nothing, because SavePath isn't set
        Translater.SavePath = _folder;
        Translater.SaveCache2File(ended);

        var recording = Read();
        Assert.Equal((7u, 3, 1002u), (recording.BattleID, recording.eCombatType, recording.UserIDs[1]));
        var record = Assert.Single(recording.recList);
        Assert.Equal((MsgTypes.Lock_Target, 30, 45, 2), (record.actionType, record.bFps, record.eFps, record.recUnits[1]));
    }

    /// <summary>Reads the only recording in the folder.</summary>
    private CacheFile Read() => ObjectFormat.Read<CacheFile>(File.ReadAllBytes(Assert.Single(Directory.GetFiles(_folder, "rec*.btf"))));
}
