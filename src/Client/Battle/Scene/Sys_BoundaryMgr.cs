using Vantor.Battle.Components;
using Vantor.Battle.Widgets;
using Vantor.UI.World;

namespace Vantor.Battle;

/// <summary>Shows indicators at the edge of the screen that point to heroes outside of it, except the player's own.</summary>
public sealed class Sys_BoundaryMgr : ISystem
{
    /// <summary>Distance of an indicator from the edge of the screen, in screen points.</summary>
    private const float s_IndicatorBorder = 80;

    /// <summary>Distance of an indicator from a panel, in screen points.</summary>
    private const float s_Border = 30;

    [Injected] private readonly EntityFilter<Comp_Entity, Comp_ActorNode, Comp_BattleUnit, Comp_Movement>? heroFilter = null;

    /// <summary>The areas that the panels cover. Indicators are moved out of them.</summary>
    private readonly BoundaryMgr _panels = new();
    private readonly List<IDisposable> msgDisposables = [];

    /// <summary>Indicators by army id; null while an indicator is requested but not created yet.</summary>
    private readonly Dictionary<int, HeroIndicator?> heroIndicators = [];

    public void Init()
    {
        msgDisposables.Hear<BattleMessageEnum.CreateBoundary>(message =>
        {
            foreach (var panel in message.rects)
            {
                _panels.AddBoundary(new Comp_BoundaryRect(panel, s_Border));
            }
        });
        msgDisposables.Hear<BattleMessageEnum.OnEntityDead>(message =>
        {
            if (message.eEntity == E_Entity.Hero && heroIndicators.Remove(message.armyID, out var indicator))
            {
                indicator.IfThere(static shown => EngineObject.Destroy(shown.Owner));
            }
        });
        msgDisposables.Hear<BattleMessageEnum.HomeDefendRoundChanged>(_ => // the next round of the Homeland Defence has other heroes
        {
            foreach (var indicator in heroIndicators.Values)
            {
                indicator.IfThere(static shown => EngineObject.Destroy(shown.Owner));
            }
            heroIndicators.Clear();
        });
    }

    public void Run()
    {
        if (BattleScheduler.singleton.ECombatPhase != E_CombatPhase.IN_BATTLE)
        {
            return;
        }
        foreach (var (entity, identity, actor, unit, _) in heroFilter!)
        {
            if (identity.eEntity == E_Entity.Hero && unit.eCampSide != E_CampSide.Player_Side && entity.Get<Comp_Subjection>() is { } ids)
            {
                UpdateIndicator(ids, identity.MarkID, entity.Get<Comp_Animation>()?.mainStatus?.eAnimState == E_AnimState.Die ? null : actor.actorTrans.Pos);
            }
        }
    }

    public void Destroy()
    {
        msgDisposables.DisposeAll();
        heroIndicators.Clear(); // the indicators are destroyed with their screen
    }

    /// <summary>Shows the indicator for a hero who is outside of the screen, and hides it otherwise.</summary>
    /// <param name="position">The position of the hero; null to hide the indicator.</param>
    private void UpdateIndicator(Comp_Subjection ids, int markId, Vector3? position)
    {
        var (screenPos, direction) = (Vector2.Zero, Vector2.Zero);
        var isOffScreen = position is { } point && EdgeSign.GetScreenPos(point, s_IndicatorBorder, out screenPos, out direction);
        if (!heroIndicators.TryGetValue(ids.armyID, out var indicator) && isOffScreen)
        {
            RequestIndicator(ids.armyID, ids.tableID, markId);
            indicator = heroIndicators[ids.armyID];
        }
        if (indicator == null)
        {
            return;
        }
        if (isOffScreen)
        {
            indicator.SetIndicatorUIPos(UIMgr.instance.GetUIPositionByScreenPos(_panels.CheckPos(screenPos)), direction);
        }
        indicator.ShowIndicator(isOffScreen);
    }

    private void RequestIndicator(int armyId, int tableId, int markId)
    {
        heroIndicators.Add(armyId, null);
        var request = new BattleMessageEnum.CreateIndicator { tableID = tableId, markID = markId };
        request.OnResp(answer => heroIndicators[armyId] = answer as HeroIndicator);
        MessageBroker.Default.Publish(request);
    }
}
