using R3;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Shows towers in the idle state. They look around from time to time.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public sealed class IdleModule_AntiAirTower(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseIdleModule(markID, animator, bevs)
{
    /// <summary>The animations for looking around, each with its shortest and longest duration in seconds.</summary>
    private static readonly (string Trigger, float Shortest, float Longest)[] _idleAnimations = [("_idle_static", 1, 2), ("_idle_inverse", 2, 4), ("_idle_rot", 2, 4)];

    /// <summary>Seconds for which the tower keeps looking in the direction of its last shot.</summary>
    private const float _aimSeconds = 4;

    private IDisposable? _nextAnimation;
    private double _aimEndTime;

    public override void OnEnter(BaseAnimModule? last)
    {
        _aimEndTime = last is BaseSkillModule ? Time.Now + _aimSeconds : 0;
        IdleBegin();
    }

    public override void OnExit(BaseAnimModule next)
    {
        _nextAnimation?.Dispose();
        base.OnExit(next);
    }

    public override void Dispose()
    {
        _nextAnimation?.Dispose();
        base.Dispose();
    }

    private void IdleBegin()
    {
        var (trigger, shortest, longest) = _idleAnimations[Time.Now < _aimEndTime ? 0 : Random.Shared.Next(_idleAnimations.Length)];
        SetModuleTrigger(trigger);
        _nextAnimation?.Dispose();
        _nextAnimation = Observable.Timer(TimeSpan.FromSeconds(shortest + (Random.Shared.NextSingle() * (longest - shortest)))).Subscribe(_ => IdleBegin());
    }
}
