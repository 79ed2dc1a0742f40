namespace Vantor.Game.WorldMap;

/// <summary>A monster or a person on an island, as the design tables describe them.</summary>
public abstract class FigureView : UnitView
{
    /// <summary>Null for one who can't be shown.</summary>
    protected NPCInfo? Npc { get; private set; }

    /// <summary>Null for none.</summary>
    protected virtual HUDType? Label => null;

    /// <summary>Where the label stands.</summary>
    protected Vector3 uiPoint => FindOnIsland("uiPoint") is var point && point != null ? point.Position : Transform.Position;

    public override void Init(UnitData data)
    {
        Npc = NpcRows.Find(UnitLayoutInfo.GetNpcId(data));
        base.Init(data);
    }

    public override void SetupRenderObj(UnitData data)
    {
        if (Npc != null)
        {
            CreateNPCGo(Npc);
        }
    }

    /// <summary>What turns on the island towards whom its owner attacks, and where his shots begin.</summary>
    protected void FindEmitter()
    {
        var emitter = FindOnIsland("island/H_RotPoint");
        if (emitter == null)
        {
            return;
        }
        emitter.Owner.GetOrAddComponent<EmitterBehavior>().UnLockTarget();
        SetViewGo(EViewGo.Emitter, emitter.Owner);
        if (emitter.Find("FxPoint") is var point && point != null)
        {
            SetViewGo(EViewGo.FxPoint, point.Owner);
        }
    }

    protected override void ShowLabels()
    {
        if (Label is { } label && Record is { } record)
        {
            CreateHUD(label, record, HUD_UIType._3D, uiPoint);
        }
    }
}
