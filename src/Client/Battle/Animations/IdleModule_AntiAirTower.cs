using R3;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>A tower that looks around, this way and that.</summary>
public sealed class IdleModule_AntiAirTower(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseIdleModule(markID, animator, bevs)
{
    /// <summary>Each with the seconds that it takes at least, and at most.</summary>
    private static readonly (string Trigger, float Shortest, float Longest)[] _ways = [("_idle_static", 1, 2), ("_idle_inverse", 2, 4), ("_idle_rot", 2, 4)];

    /// <summary>Seconds for which it goes on looking where it has shot.</summary>
    private const float _aims = 4;

    private IDisposable? _next;

    public override void OnEnter(BaseAnimModule? last)
    {
        if (last is BaseSkillModule)
        {
            Wait(_aims); // the next enemy won't be far
            return;
        }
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
        var (trigger, shortest, longest) = _ways[Random.Shared.Next(_ways.Length)];
        SetModuleTrigger(trigger);
        Wait(shortest + (Random.Shared.NextSingle() * (longest - shortest)));
    }

    private void Wait(float seconds)
    {
        _next?.Dispose();
        _next = Observable.Timer(TimeSpan.FromSeconds(seconds)).Subscribe(_ => IdleBegin());
    }
}
