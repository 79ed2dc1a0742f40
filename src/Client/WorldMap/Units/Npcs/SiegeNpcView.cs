using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of an NPC that monsters besiege.</summary>
public sealed class SiegeNpcView : NpcView
{
    /// <summary>Id of the effect with the smoke.</summary>
    private const int _brokenEffectId = 190;

    private GameEffect? _brokenEffect;

    /// <summary>Shows the smoke that marks a defeated NPC.</summary>
    public void CreateBrokenEffect() =>
        _brokenEffect ??= GameEffectMgr.Instance.PlayEffect(_brokenEffectId, Transform.Parent, Transform.LocalPosition, new Vector3(ModelScale), delay: 0);

    /// <summary>Removes the smoke that marks a defeated NPC.</summary>
    public void RemoveBrokenEffect()
    {
        GameEffectMgr.Instance.StopEffect(_brokenEffect);
        _brokenEffect = null;
    }

    public override void Free()
    {
        RemoveBrokenEffect();
        base.Free();
    }

    protected override void OnNpcIslandGoCreated(SceneObject island, NPCInfo npc)
    {
        base.OnNpcIslandGoCreated(island, npc);
        RegisterEmitter(); // the part that turns towards the monsters and shoots at them; no island has one yet
    }
}
