using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.Battle.Widgets;

namespace Vantor.Battle.Processing;

/// <content>The part for colours, rings and bars, which show an entity's side, health and level.</content>
public sealed partial class ProcessingSys_Create
{
    /// <summary>The subtype of soldiers.</summary>
    private const int _soldierSubType = 4;
    private const float _soldierRingScale = 0.5f;

    /// <summary>How far the bar of an entity with the level 0 is moved aside, because no level is shown beside the bar.</summary>
    private const float _barOffsetWithoutLevel = 0.3f;

    private static readonly PropertyId _campSide = "_CampSide";

    private static void SetSideColor(Transform model, E_CampSide side)
    {
        var values = new PropertyBlock();
        foreach (var renderer in model.Owner.GetComponentsInChildren<Renderer>())
        {
            renderer.GetPropertyBlock(values);
            values.SetFloat(_campSide, (int)side);
            values.SetColor(BattleLook.TeamColor, BattleLook.ColorOf(IsOwnSide(side)));
            renderer.SetPropertyBlock(values);
        }
    }

    /// <summary>Adds the ring below a hero or soldier, in the colour of the side.</summary>
    private static void AddHeroCampRing(Entity unit, in Struct_Create action)
    {
        var ringId = IsOwnSide(action.eCampSide) ? BevID.Player_Camp_Ring : BevID.Enemy_Camp_Ring; // BevID has ids of models, too
        var ring = HangModel(ringId, unit.Get<Comp_HangPoint>()!, E_HangPoint.Bottom);
        if (ring != null)
        {
            ring.LocalScale = new Vector3(action.eSubType == _soldierSubType ? _soldierRingScale : 1);
        }
    }

    /// <summary>Adds the entity's bars. They are visible once the entity has lost health.</summary>
    private void InitAttributeComponent(Comp_Attribute attribute, Comp_HangPoint hangPoints, in Struct_Create action)
    {
        var panel = attribute.CurHp < 1 ? null : SpawnHpBarGo(BarModelIdOf(action), hangPoints);
        if (panel == null)
        {
            return;
        }
        panel.Init(action.eFunction, core: action.core && action.eFunction != E_Entity.Build); // true for a boss: a hero who counts as a core
        attribute.pnl_ArmyInfo = panel;
        attribute.hpBarComp = panel.hpBar;
        if (action.eFunction is E_Entity.Hero or E_Entity.Build)
        {
            var isBuilding = action.eFunction == E_Entity.Build;
            var number = isBuilding ? attribute.level : attribute.star; // heroes show their stars instead of a level
            var hidesLevel = isBuilding && comp_Data!.Kind.IsAutomatic; // in automatic battles, buildings only mark the places of the heroes
            panel.SetLevelText(number);
            panel.SetLevelPanelActive(number > 0 && !hidesLevel);
            panel.SetQualitySprite(attribute.quality);
            attribute.powerComp = panel.mpBar; // the bar for the energy
            attribute.powerComp.IfThere(bar =>
            {
                bar.totalValue = attribute.Energy;
                bar.currentValue = attribute.Energy > 0 ? attribute.CurEnergy : 0;
            });
        }
        attribute.hpBarComp.IfThere(bar =>
        {
            bar.totalValue = attribute.Hp;
            bar.extraValue = 0;
            bar.currentValue = attribute.CurHp;
        });
        panel.Transform.LocalPositionX(attribute.level < 1 ? _barOffsetWithoutLevel : 0);
        panel.SetActive(attribute.CurHp < attribute.Hp);
    }

    private static Panel_ArmyInfo? SpawnHpBarGo(int tableId, Comp_HangPoint hangPoints)
    {
        var bar = HangModel(tableId, hangPoints, E_HangPoint.UI_StatusBar);
        return bar == null ? null : bar.Owner.GetOrAddComponent<Panel_ArmyInfo>();
    }

    /// <summary>Returns the table id of the model with the entity's bars.</summary>
    private static int BarModelIdOf(in Struct_Create action) => (action.eFunction, IsOwnSide(action.eCampSide)) switch
    {
        (E_Entity.Hero, true) => BevID.HpBar_Hero_Owner,
        (E_Entity.Hero, false) => BevID.HpBar_Hero_Enemy,
        (E_Entity.Build, true) => BevID.HpBar_Building_Owner,
        (E_Entity.Build, false) => BevID.HpBar_Building_Enemy,
        (_, true) => BevID.HpBar_Soldier_Owner,
        _ => BevID.HpBar_Soldier_Enemy,
    };

    private static bool IsOwnSide(E_CampSide side) => side is E_CampSide.Player_Side or E_CampSide.Ally_Side;

    /// <summary>Attaches a pooled model to a hang point of another model. Returns null outside of battles.</summary>
    private static Transform? HangModel(int tableId, Comp_HangPoint hangPoints, E_HangPoint point)
    {
        if (Sys_ActorPoolMgr.GetPool(tableId) is not { } pool)
        {
            return null;
        }
        var model = default(ActorTrans);
        model.SetUTransform(pool.Rent().Transform);
        model.Hang2Ornament(hangPoints, point, null);
        model.LocalPos = Vector3.Zero;
        return model.uTransform;
    }
}
