using Vantor.Battle;
using Vantor.Battle.Components;

namespace Vantor.UI.Battle;

/// <content>The heroes whom the player can send, and the energy that it costs.</content>
public sealed partial class BattleInfoPanel
{
    private readonly List<GarrisonHeroItem> _cards = [];

    /// <summary>The card that the finger holds.</summary>
    internal GarrisonHeroItem? Dragged { get; set; }

    /// <summary>What the player's heroes cost is paid from it.</summary>
    internal int Energy { get; private set; }

    internal Comp_DataMgr Battle => compData;

    /// <summary>Tells the field whom the player is about to send.</summary>
    internal void SetOperation(GarrisonHeroItem card, bool isDragged)
    {
        const short sendHero = 1;
        if (Sys_DataMgr.Get_CompOperation() is { } operation)
        {
            operation.markID = card.IsSelected ? card.Army.ArmyId : -1;
            operation.eFuncType = sendHero;
            operation.eOpType = (short)(isDragged ? 1 : 0);
        }
        TellField(card);
    }

    /// <summary>The field shows where this hero can land.</summary>
    internal static void TellField(GarrisonHeroItem card)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.OnHeroCardOperate { tableId = card.Army.configId, select = card.IsSelected });
    }

    /// <summary>One at a time.</summary>
    internal void OnSelected(GarrisonHeroItem card)
    {
        foreach (var other in _cards.Where(other => other != card))
        {
            other.Unselect();
        }
    }

    private void MakeCards()
    {
        var template = Controls.Get("Item_Hero");
        template.SetActive(false);
        var own = compData.TryGetRoleData(compData.ownerUID);
        if (own == null || compData.ePattern == E_Pattern.Record)
        {
            return;
        }
        foreach (var army in own.Armies.Values.Where(static army => army is { eEntity: E_Entity.Hero, UnitDatas.Count: > 0 }))
        {
            var card = SceneObject.Instantiate(template, template.Transform.Parent);
            card.Name = $"HeroCard{_cards.Count}";
            card.SetActive(true);
            _cards.Add(card.AddComponent<GarrisonHeroItem>());
            _cards[^1].SetData(this, army);
        }
        On<BattleMessageEnum.SummonEnergy>(OnEnergy);
        On<BattleMessageEnum.ArmyGetHit>(message =>
            Tell(message.playerId, message.armyId, card => card.ShowState(message.Hp_FillAmount, message.Ep_FillAmount)));
        On<BattleMessageEnum.RevivoHeroCD>(message =>
        {
            if (message.OnOff == 1)
            {
                Tell(message.playerId, message.armyId, card => card.Fall(message.cdTime));
            }
        });
        On<BattleMessageEnum.HeroSkillMsgToUI>(message =>
        {
            if (message.type == 1)
            {
                Tell(own.battlePlayerTmpID, message.armyID, static card => card.ShowSkill());
            }
        });
        On<BattleMessageEnum.OperationClientResult>(message =>
            Tell(own.battlePlayerTmpID, message.armyId, card => card.OnLetGo(message.result, message.pos)));
        On<BattleMessageEnum.OperationServerResult>(message =>
        {
            if (message.eOpType == 1)
            {
                Tell(own.battlePlayerTmpID, message.armyId, card => card.OnAnswered(message.eResult == 0));
            }
        });
        On<BattleMessageEnum.PlayerDefeated>(message =>
        {
            if (message.userID == compData.ownerUID)
            {
                _cards.ForEach(static card => card.Retire());
            }
        });
    }

    private void Tell(int playerId, int armyId, Action<GarrisonHeroItem> action)
    {
        foreach (var card in _cards)
        {
            if (card.Army.ArmyId == armyId && card.Army.PlayerId == playerId)
            {
                action(card);
            }
        }
    }

    private void OnEnergy(BattleMessageEnum.SummonEnergy message)
    {
        if (message.playerId != compData.TryGetRoleData(compData.ownerUID)?.battlePlayerTmpID || message.summonEnergy == Energy)
        {
            return;
        }
        Energy = message.summonEnergy;
        Controls.Get<Label>("txt_OwnGemEnergy").Text = Energy.ToString();
        _cards.ForEach(static card => card.OnEnergy());
        HintAtReturn();
    }
}
