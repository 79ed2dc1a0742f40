using R3;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for idle towers that look around.</summary>
public sealed class IdleModule_AntiAirTower(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseIdleModule(markID, animator, bevs)
{
    /// <summary>The animations for looking around, each with its shortest and longest duration in seconds.</summary>
    private static readonly (string Trigger, float Shortest, float Longest)[] _ways = [("_idle_static", 1, 2), ("_idle_inverse", 2, 4), ("_idle_rot", 2, 4)];

    /// <summary>Seconds for which the tower keeps looking in the direction of its last shot.</summary>
    private const float _aims = 4;

    private IDisposable? _next;
    private double _aimsUntil;

    public override void OnEnter(BaseAnimModule? last)
    {
        _aimsUntil = last is BaseSkillModule ? Time.Now + _aims : 0; // the next enemy is probably near the last one
        IdleBegin();
    }

    public override void OnExit(BaseAnimModule next)
    {
        _next?.Dispose();
        base.OnExit(next);
    }

    public override void Dispose()
    {
        _next?.Dispose();
        base.Dispose();
    }

    private void IdleBegin()
    {
        var (trigger, shortest, longest) = _ways[Time.Now < _aimsUntil ? 0 : Random.Shared.Next(_ways.Length)];
        SetModuleTrigger(trigger);
        _next?.Dispose();
        _next = Observable.Timer(TimeSpan.FromSeconds(shortest + (Random.Shared.NextSingle() * (longest - shortest)))).Subscribe(_ => IdleBegin());
    }
}
