namespace Vantor.Game.WorldMap;

/// <summary>The base class for the models of monsters and NPCs: an island with a figure on it.</summary>
public abstract class FigureView : UnitView
{
    /// <summary>The unit's row in the table of NPCs, which includes monsters; null if the unit can't be shown.</summary>
    protected NPCInfo? Npc { get; private set; }

    /// <summary>Type of the label over the unit; null for none.</summary>
    protected virtual HUDType? Label => null;

    /// <summary>Position of the label in the scene.</summary>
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

    /// <summary>
    /// Registers the emitter, which is the part of the island that turns towards the target and shoots, with <see cref="UnitView.SetViewGo"/>. No island
    /// has one yet.
    /// </summary>
    protected void RegisterEmitter()
    {
        var emitter = FindOnIsland("island/H_RotPoint");
        if (emitter == null)
        {
            return;
        }
        emitter.Owner.GetOrAddComponent<EmitterBehavior>().UnLockTarget(); // there is no target yet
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
