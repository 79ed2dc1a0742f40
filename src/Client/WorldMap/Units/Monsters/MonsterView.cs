using Vantor.Render;

namespace Vantor.Game.WorldMap;

public abstract class MonsterView : FigureView
{
    private const int _appears = 2133;
    private const int _firstNamed = 30;

    protected override int Layer => 17;

    /// <summary>Whether the monster appears in a cloud if it is new on the map.</summary>
    protected virtual bool IsSeenComing => false;

    protected HUDType? LabelOfTheStrong => Npc is { SubType: >= _firstNamed } ? HUDType.Monster : null;

    public override void Init(UnitData data)
    {
        base.Init(data);
        if (IsSeenComing && ((MonsterData)data).isFirstCreated && Npc is { BbirthEffect: not 0 })
        {
            GameEffectMgr.Instance.PlayEffect(_appears, Transform.Parent, Transform.LocalPosition - new Vector3(0, 2, 0), new Vector3(IslandScale), 1, 0);
        }
    }
}
