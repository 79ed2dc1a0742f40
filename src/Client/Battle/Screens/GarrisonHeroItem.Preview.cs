using Vantor.Battle;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.Render;

namespace Vantor.UI.Battle;

/// <content>
/// The part for the preview, which some names call "afterglow": transparent models of the hero and the soldiers, where they will land.
/// <see cref="Rent_Afterglow"/> shows the preview, <see cref="Return_Afterglow"/> hides it. Its models come from pools. When the hero lands, the entities on
/// the field take over the models; otherwise the models return to their pools.
/// </content>
public sealed partial class GarrisonHeroItem
{
    // Values of sourceType: when the preview is shown.
    private const int _duringDrag = 1;
    private const int _afterDrop = 0;

    /// <summary>The parent of the preview's models. Kept for the next preview.</summary>
    private Actor? groupObj;

    private bool IsPreviewShown { get; set; }

    /// <summary>Shows the preview of this card's hero.</summary>
    /// <param name="sourceType"><see cref="_duringDrag"/> or <see cref="_afterDrop"/>.</param>
    private Actor ShowPreview(int sourceType) => Rent_Afterglow(sourceType, data.army.UnitDatas);

    /// <summary>Hides the preview, if it is shown, and returns its models to their pools.</summary>
    private void HidePreview() => Return_Afterglow(data.army.UnitDatas, returnMember: true);

    private void PlayLandingEffect() => CreateDurationEffectEnd(data.army.UnitDatas);

    /// <summary>Returns a pooled model; null outside of battles.</summary>
    private static Actor? Rent_Member(int tblID, int level, E_Entity kind) => Sys_ActorPoolMgr.GetPool(tblID, kind, level: level)?.Rent();

    /// <summary>Shows the preview.</summary>
    /// <param name="sourceType"><see cref="_duringDrag"/> or <see cref="_afterDrop"/>.</param>
    private Actor Rent_Afterglow(int sourceType, List<BattleUnitData> members)
    {
        groupObj = groupObj == null ? new SceneObject("Group(Suppprt)", new Transform()).AddComponent<Actor>() : groupObj;
        var group = groupObj.Transform;
        group.LocalScale = Vector3.One;
        group.Owner.SetActive(true);
        foreach (var unit in members)
        {
            unit.model = unit.model == null ? Rent_Member(unit.tableId, level: 0, E_Entity.Hero) : unit.model;
            if (unit.model != null)
            {
                unit.model.Transform.SetParent(group, false);
                unit.model.Transform.LocalPosition = default;
                unit.model.Transform.LocalEulerAngles = new Vector3(0, Utility.Get_RotAngleY_ByDir((short)data.army.Dir), 0);
                unit.model.Transform.LocalScale = new Vector3(BattleLook.HeroSize);
                unit.model.Owner.SetActive(true); // the models of a defender's heroes were hidden when the battle began
            }
        }
        CreateDurationEffectBegin(members);
        if (sourceType == _duringDrag)
        {
            _panel.dragEft = AttachEffect(_panel.dragEft, BevID.Hero_Drag_Eft, default);
        }
        if (IsEntrySkillOrTalent(out var scale))
        {
            _panel.skillRangeEft = AttachEffect(_panel.skillRangeEft, BevID.Rune_Range_Tint, Vector3.UnitY);
            _panel.skillRangeEft.IfThere(ring => ring.Transform.LocalScale = scale);
        }
        IsPreviewShown = true;
        return groupObj;

        Actor? AttachEffect(Actor? effect, int id, Vector3 at)
        {
            effect = effect == null ? Rent_Member(id, level: 0, E_Entity.Actor) : effect;
            effect.IfThere(effect =>
            {
                effect.Transform.SetParent(group, false);
                effect.Transform.LocalPosition = at;
                effect.Owner.SetActive(true);
            });
            return effect;
        }
    }

    /// <summary>Hides the preview, if it is shown.</summary>
    /// <param name="returnMember">
    /// Whether to return the models to their pools; false if the hero has just landed, because entities will use the models.
    /// </param>
    private void Return_Afterglow(List<BattleUnitData> members, bool returnMember)
    {
        if (!IsPreviewShown || groupObj == null)
        {
            return;
        }
        IsPreviewShown = false;
        if (BattleInfoPanel.comp_Op is { } operation && operation.groupObj == groupObj)
        {
            operation.groupObj = null; // heroes must not land at the hidden preview
        }
        HideEffect(_panel.skillRangeEft);
        HideEffect(_panel.dragEft);
        foreach (var unit in members.Where(static unit => unit.model != null))
        {
            SetFrozen(unit.model!, isFrozen: false);
            var isOnField = unit.created || unit.used; // used: the unit isn't visible yet, but already takes part in the battle
            if (returnMember && !isOnField)
            {
                Sys_ActorPoolMgr.ReturnActor(unit.model!);
                unit.model = null;
            }
        }
        groupObj.Transform.Position = default;
        groupObj.Transform.LocalScale = Vector3.One;
        groupObj.Owner.SetActive(false);
    }

    private void HideEffect(Actor? effect)
    {
        if (effect != null)
        {
            effect.Transform.SetParent(itemRect, false);
            effect.Owner.SetActive(false);
        }
    }

    /// <summary>Whether the preview shows the range of a skill or talent of the hero. The scale is for the ring that shows it.</summary>
    private bool IsEntrySkillOrTalent(out Vector3 scale)
    {
        const int visibleRange = 2; // the TriggerType of skills and talents whose range is shown
        const float scalePerRange = 0.00067f; // the ring's model needs a scale of 0.67 for each cell; the tables count thousandths of a cell
        var tables = SchemeMgr.singleton;
        var talents = tables.GetBreakLvInfoMgr().GetBreakLvInfo(data.army.configId, data.army.breakLv)?.TalentList ?? [];
        var skill = talents.Select(static talent => talent.TalentId).Prepend(data.heroInfo?.aHeroStarInfo.Skill ?? 0)
            .Select(skill => tables.GetSkillInfoMgr().GetSkillInfo(skill))
            .FirstOrDefault(static skill => skill?.TriggerType == visibleRange);
        scale = new Vector3((skill?.RangeValue ?? 0) * scalePerRange);
        return skill != null;
    }

    /// <summary>Gives the models the look of a preview: they are motionless and transparent until <see cref="Return_Afterglow"/> is called.</summary>
    private static void CreateDurationEffectBegin(List<BattleUnitData> members) => members.ForEach(static unit => unit.model.IfThere(static model => SetFrozen(model, isFrozen: true)));

    /// <summary>Plays the effect for the landing of the hero and the soldiers. Doesn't change their models.</summary>
    private void CreateDurationEffectEnd(List<BattleUnitData> members)
    {
        var visible = members.FindAll(static unit => unit.model != null);
        _panel.helper.Pos = visible.Aggregate(Vector3.Zero, static (sum, unit) => sum + unit.model!.Transform.Position) / Math.Max(visible.Count, 1);
        _panel.helper.IsActive = true;
        Sys_BevAgent.Play(SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, BevID.Hero_Landing), _panel.helperMarkID, onEnd: (_, _) => HideHelper());
    }

    /// <summary>Deactivates the helper, an invisible entity at which effects are shown, until it is needed again.</summary>
    private void HideHelper()
    {
        if (_panel.item_Hero != null)
        {
            _panel.helper.SetParent(_panel.item_Hero.Transform);
            _panel.helper.IsActive = false;
        }
    }

    /// <summary>Makes a model motionless and transparent, or normal again.</summary>
    private static void SetFrozen(Actor model, bool isFrozen)
    {
        model.Owner.GetComponentInChildren<Animator>().IfThere(motion => motion.Speed = isFrozen ? 0 : 1);
        model.Owner.GetOrAddComponent<Player_PlanarShadow>().Stealthing = isFrozen;
    }
}
