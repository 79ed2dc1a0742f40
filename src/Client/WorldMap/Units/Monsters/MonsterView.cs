using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>The base class for the models of monsters on the map.</summary>
public abstract class MonsterView : FigureView
{
    /// <summary>Id of the effect with which new monsters appear: a small cloud.</summary>
    private const int _appearEffect = 2133;

    /// <summary>Lowest subtype of strong monsters in the table of NPCs.</summary>
    private const int _minStrongSubType = 30;

    protected override int Layer => 17; // the layer of all monsters

    /// <summary>Whether new monsters of this type can appear with an effect. The table of NPCs says which of them do.</summary>
    protected virtual bool AppearsWithEffect => false;

    /// <summary>The type of label for a strong monster; null if this monster isn't strong.</summary>
    protected HUDType? LabelOfStrongMonsters => Npc is { SubType: >= _minStrongSubType } ? HUDType.Monster : null;

    public override void Init(UnitData data)
    {
        base.Init(data);
        if (AppearsWithEffect && ((MonsterData)data).isFirstCreated && Npc is { BbirthEffect: not 0 })
        {
            GameEffectMgr.Instance.PlayEffect(_appearEffect, Transform.Parent, Transform.LocalPosition - new Vector3(0, 2, 0), new Vector3(ModelScale), lifeTime: 1, delay: 0);
        }
    }
}
