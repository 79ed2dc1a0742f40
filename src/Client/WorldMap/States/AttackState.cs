namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>The state of an attacking unit. It only shows the attack; the server decides the outcome.</summary>
public sealed class AttackState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    /// <summary>Ids of the behaviour graphs that show an attack.</summary>
    private const int monsterAttackChainId = 1007;
    private const int homeAttackChainId = 1002;
    private const int sigeNpcAttackChainId = 1008;

    /// <summary>Largest random offset of shots from their target, so that they don't always hit the same place.</summary>
    private const float _spread = 33;

    /// <summary>Direction in which units look while they have no target.</summary>
    private static readonly Vector3 _idleDirection = new(0.70710677f, 0, -0.70710677f);

    private EUnitType targetType;
    private List<ulong> targetIds = [];

    public override EUnitState eState => EUnitState.Attack;

    /// <summary>Id of the behaviour graph that shows this unit's attack.</summary>
    private int ChainId => unitLogic.data.uType switch
    {
        EUnitType.Home => homeAttackChainId,
        EUnitType.SiegeNpc => sigeNpcAttackChainId,
        _ => monsterAttackChainId,
    };

    /// <param name="targetIds">Ids of the targets. The unit aims at the first one.</param>
    public void SetEnterParams(EUnitType targetType, List<ulong> targetIds) => (this.targetType, this.targetIds) = (targetType, targetIds);

    /// <summary>Returns the position of the first target, or a point in front of the unit if there is none.</summary>
    public Vector3 FindTargetPosition() => FindTarget()?.data.worldPos ?? unitLogic.data.worldPos + _idleDirection;

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        var view = unitLogic.view;
        if (view == null)
        {
            return;
        }
        if (view.GetViewGo(EViewGo.Island) == null || FindTarget() == null)
        {
            // The shots of a unit that isn't drawn must be neither seen nor heard.
            view.StopBehaviourChain(ChainId);
            return;
        }
        FindEmitter(view).IfThere(emitter => emitter.LockTarget(FindTargetPosition()));
        if (view.GetChain(ChainId) is { } chain)
        {
            SetParameters(chain);
        }
        else
        {
            view.StartBehavioursChain(ChainId, SetParameters);
        }
    }

    public override void OnExit()
    {
        targetIds = [];
        base.OnExit();
        var view = unitLogic.view;
        if (view == null)
        {
            return;
        }
        view.StopBehaviourChain(ChainId);
        FindEmitter(view).IfThere(static emitter => emitter.UnLockTarget());
        var hero = view.GetViewGo(EViewGo.Hero);
        if (hero != null)
        {
            hero.Transform.Rotation = Rotations.Look(_idleDirection, Vector3.UnitY);
        }
    }

    /// <summary>Returns the unit's emitter, the part that turns towards the target and shoots; null if the unit has none.</summary>
    private static EmitterBehavior? FindEmitter(UnitView view) =>
        view.GetViewGo(EViewGo.Emitter) is var emitter && emitter != null ? emitter.GetComponent<EmitterBehavior>() : null;

    private UnitLogic? FindTarget() => targetIds.Count == 0 ? null : unitLogic.layerLogic.GetUnitLogic(targetType, targetIds[0]);

    /// <summary>Sets the parameters that the graphs of attacks read.</summary>
    private void SetParameters(BehavioursChain chain)
    {
        var begin = FindEmitPoint();
        var target = FindTargetPosition();
        chain.Set("effectPos", begin);
        if (unitLogic.view is HomeView home)
        {
            chain.Set("effectId", home.skinAttackEffectId);
            // Turns the effect's negative x axis towards the target.
            chain.Set("effectRot", Rotations.ToEuler(Rotations.AngleAxis(-90, Vector3.UnitY) * Rotations.Look(begin - target, Vector3.UnitY)));
        }
        else
        {
            var direction = target - begin;
            // The up vector only decides how far the effect is rotated around its own direction.
            var up = unitLogic.data.uType == EUnitType.SiegeNpc ? Vector3.Cross(direction, Vector3.UnitZ) : Vector3.UnitY;
            chain.Set("effectRot", Rotations.ToEuler(Rotations.Look(direction, up)));
            target += new Vector3(GetRandomOffset(), GetRandomOffset(), 0);
            chain.Set("damagePos", target);
        }
        chain.Set("effectTargetPos", target);
        chain.Set("turnTarget", target);
    }

    private static float GetRandomOffset() => (Random.Shared.NextSingle() - 0.5f) * 2 * _spread;

    /// <summary>Returns where the shots start: at the unit's <see cref="EViewGo.FxPoint"/>, at its hero's weapon, or else in its middle.</summary>
    private Vector3 FindEmitPoint()
    {
        var point = unitLogic.view!.GetViewGo(EViewGo.FxPoint);
        var hero = unitLogic.view.GetViewGo(EViewGo.Hero);
        if (point != null)
        {
            return point.Transform.Position;
        }
        var fire = hero == null ? null : hero.Transform.Find("FX_point/fire");
        return fire != null ? fire.Position : unitLogic.data.worldPos;
    }
}
