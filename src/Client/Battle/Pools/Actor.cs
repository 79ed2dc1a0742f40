using Vantor.Battle.Components;

namespace Vantor.Battle.Pools;

/// <summary>A model that battles use again, and the pool that it belongs to. Its particles keep pace with the battle.</summary>
public sealed partial class Actor : Component
{
    private ParticleSystem[] effects = [];

    /// <summary>-1 when no pool has made it, like the next one.</summary>
    public E_Entity eEntity { get; set; } = (E_Entity)(-1);

    /// <summary>Whom it shows, by his table.</summary>
    public int tableID { get; set; } = -1;

    public int skin { get; set; }

    public int level { get; set; }

    protected override void Created()
    {
        effects = [.. Owner.GetComponentsInChildren<ParticleSystem>(includeInactive: true)];
        foreach (var material in Owner.GetComponentsInChildren<Renderer>(includeInactive: true).SelectMany(static renderer => renderer.SharedMaterials))
        {
            if (material != null)
            {
                material.Shader.Prepare(); // it may wait long before it is seen
            }
        }
    }

    protected override void Activated()
    {
        if (effects.Length > 0)
        {
            ChangeSimulateSpd(BattleScheduler.singleton.CurGameSpd);
            Comp_FrameScheduler.Register_GameSpeedChangedHandler(ChangeSimulateSpd);
        }
    }

    protected override void Deactivated()
    {
        if (effects.Length > 0)
        {
            Comp_FrameScheduler.UnRegister_GameSpeedChangedHandler(ChangeSimulateSpd);
            ChangeSimulateSpd(GameSpeed.Normal);
        }
    }

    private void ChangeSimulateSpd(GameSpeed speed) => Utility.ChangeParticlesSimulateSpd(effects, speed.GetSpeed());
}
