using Vantor.Battle.Behaviours;
using Vantor.Battle.Components.Events;

namespace Vantor.Tests.Battle;

/// <content>Tests of spare code.</content>
public sealed partial class BehaviourTests
{
    [Fact]
    public void Scheduled_actions_run_in_their_frame()
    {
        var (hero, other) = (AddHero(60, 60), AddHero(64, 60));
        var done = new List<string>();
        var isUnknownLogged = false;
        var then = BattleScheduler.singleton.NextAFPS + 10;
        BattleScheduler.AddTriggerActions(
            new TriggerData_AsyncCreate(0, then, then, new() { creation = new() { eFunction = E_Entity.Actor, markID = 77, name = "fire", tblID = _flames, ownerMarkID = hero, enable = true, onFinished = Note("create") }, autoDestroyTimer = 1 }),
            new TriggerData_Animation(hero, then, then, new() { markID = hero, trigger = "_atk", onFinished = Note("animation") }),
            new TriggerData_DTAnimation(hero, then, then, new() { markID = hero, onFinished = Note("watch") }), // watches an animation, to report certain moments of it
            new TriggerData_MaterialEffect(hero, then, then, new() { markID = hero, bStealth = true, onFinished = Note("stealth") }),
            new TriggerData_PlaySound(hero, then, then, new() { markID = hero, onFinished = Note("sound") }),
            new TriggerData_SetLineRender(hero, then, then, new() { markID = hero, onFinished = Note("line") }),
            new TriggerData_SetScale(hero, then, then, new() { markID = hero, eFunction = E_ScaleType.ByVector3, scale = new(2), onFinished = Note("scale") }),
            new TriggerData_SetRotation(hero, then, then, new() { markID = hero, eFunction = E_RotationType.ByEulerAngles, onFinished = Note("rotation") }),
            new TriggerData_RayCastPos(hero, then, then, new() { casterID = hero, recipientID = other, onFinished = Note("ray") }),
            new TriggerData_CameraMotion(0, then, then, new() { markID = 1, onFinished = Note("camera") }),
            new TriggerData_TweenShake(hero, then, then, new() { markID = hero, duration = 0.1f, strength = 1, vibrato = 4, onFinished = Note("shake") }),
            new TriggerData_MeleeAtk(hero, then, then, new() { castMarkID = hero, recMarkID = other, onFinished = Note("strike") }),
            // This action does nothing, and doesn't report an end either.
            new TriggerData_LockTarget(hero, then, then, new() { tblID = _hero, star = 1, onFinished = Note("lock") }),
            new TriggerData_Enable(hero, then + 5, then + 5, new() { markID = hero, onFinished = Note("enable") }),
            new UnknownAction(then));
        _game.Until(() => BattleScheduler.singleton.ActionFps >= then - 1, "the frame before");
        Assert.Empty(done);
        Log.Written += OnLogged;
        _game.Pass(0.8);
        Log.Written -= OnLogged;
        Assert.True(isUnknownLogged); // an unknown action doesn't prevent the others
        Assert.Equal(["animation", "camera", "create", "enable", "line", "ray", "rotation", "scale", "shake", "sound", "stealth", "strike", "watch"], done.Order());
        Assert.True(FindByName("fire").IsAlive);
        _game.Pass(1);
        Assert.False(FindByName("fire").IsAlive);

        void OnLogged(LogLevel level, string message) => isUnknownLogged |= message.EndsWith("Type: Cheer", StringComparison.Ordinal);

        // Returns a callback that records how an action has ended.
        Action<FinishedCallBackParams> Note(string action) => end => done.Add(end.IsSuccess ? action : $"{action} failed");
    }

    [Fact]
    public void Battle_can_be_paused_and_resumed()
    {
        OpenField();
        var battle = BattleScheduler.singleton;
        var hasEnded = false;
        battle.ECSWorld_Stop();
        BattleScheduler.NewEventEntityWith<CompEvent_Delay>().structs.Add(new() { onFinished = _ => hasEnded = true });
        _game.Pass(0.3);
        Assert.False(hasEnded);
        battle.ECSWorld_Run();
        _game.Pass(0.3);
        Assert.True(hasEnded);
        // Each system belongs to one of the two groups, and is only found there.
        Assert.NotNull(battle.GetSystem<Sys_TriggerMgr>(battle.serverSystems, nameof(Sys_TriggerMgr)));
        Assert.Null(battle.GetSystem<Sys_TriggerMgr>(battle.runtimeSystems, nameof(Sys_TriggerMgr)));
    }

    /// <summary>An action of a kind that no system handles.</summary>
    private sealed class UnknownAction(int frame) : BaseTriggerData(E_Action.Cheer, 0, frame, frame);
}
