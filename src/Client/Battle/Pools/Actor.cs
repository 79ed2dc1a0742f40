using Vantor.Battle.Components;

namespace Vantor.Battle.Pools;

/// <summary>A reusable model on the field, with the values that identify its pool.</summary>
public sealed partial class Actor : Component
{
    private ParticleSystem[] effects = [];

    /// <summary>The kind of model; soldiers and summoned entities count as heroes. -1 if no pool has created the model.</summary>
    public E_Entity eEntity { get; set; } = (E_Entity)(-1);

    /// <summary>Table id of the hero, building or effect that the model shows; -1 if it has no pool.</summary>
    public int tableID { get; set; } = -1;

    /// <summary>Number of the look; 0 for the usual one. So far, all looks have the same model.</summary>
    public int skin { get; set; }

    public int level { get; set; }

    protected override void Created()
    {
        effects = [.. Owner.GetComponentsInChildren<ParticleSystem>(includeInactive: true)];
        foreach (var material in Owner.GetComponentsInChildren<Renderer>(includeInactive: true).SelectMany(static renderer => renderer.SharedMaterials))
        {
            if (material != null)
            {
                material.Shader.Prepare(); // so that the first frame with this model isn't slow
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
