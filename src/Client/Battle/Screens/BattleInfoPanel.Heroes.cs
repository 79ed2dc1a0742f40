using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using static Vantor.UI.Battle.HeroCardStatus;

namespace Vantor.UI.Battle;

/// <content>The heroes whom the player can send, and the energy that it costs.</content>
public sealed partial class BattleInfoPanel
{
    internal static readonly Dictionary<E_Status, HeroCardStatus> heroCardStatuses = MakeLooks();

    private readonly List<GarrisonHeroItem> _cards = [];
    private SingleSelectionController<GarrisonHeroData, E_Status>? Controller;
    private int _energy;

    /// <summary>The card that the finger holds.</summary>
    internal GarrisonHeroItem? Dragged { get; set; }

    internal Comp_DataMgr Battle => compData;

    /// <summary>Tells the field whom the player is about to send.</summary>
    /// <param name="type">1 for a card that is dragged, 0 for one that was touched.</param>
    internal void SetOperation(GarrisonHeroData hero, short type)
    {
        const short sendHero = 1;
        if (Sys_DataMgr.Get_CompOperation() is { } operation)
        {
            operation.markID = hero.Selected ? hero.army.ArmyId : -1;
            operation.eFuncType = sendHero;
            operation.eOpType = type;
        }
        TellField(hero);
    }

    /// <summary>The field shows where this hero can land.</summary>
    internal static void TellField(GarrisonHeroData hero)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.OnHeroCardOperate { tableId = hero.army.configId, select = hero.Selected });
    }

    private static Dictionary<E_Status, HeroCardStatus> MakeLooks()
    {
        var (small, large) = (new Vector2(102, 128), new Vector2(118, 148));
        var ready = new HeroCardStatus(Color.White, Color.White, true, large);
        return new()
        {
            [E_Status.Active] = ready,
            [E_Status.Select] = ready,
            [E_Status.BattleIn] = ready with { size = small },
            [E_Status.Die] = new(Color.White, Color.White, false, small),
            [E_Status.Lack] = new(Color.Parse("#B4BACB"), Color.Parse("#FF8A7A"), false, small),
        };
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
        foreach (var army in own.Armies.Values.Where(static army => army is { eEntity: E_Entity.Hero, UnitDatas.Count: > 0, BaseId: > 0 }))
        {
            var card = SceneObject.Instantiate(template, template.Transform.Parent);
            card.Name = $"HeroCard{_cards.Count}";
            card.SetActive(true);
            _cards.Add(card.AddComponent<GarrisonHeroItem>());
            _cards[^1].SetData(this, new GarrisonHeroData(army));
        }
        Controller = new([.. _cards.Select(static card => card.data)], nameof(GarrisonHeroData.eStatus));
        Disposables.Add(Controller);
        On<BattleMessageEnum.SummonEnergy>(OnEnergy);
        On<BattleMessageEnum.ArmyGetHit>(message => Tell(message.playerId, message.armyId, card =>
        {
            Show(card.data.hpFillAmount, message.Hp_FillAmount);
            Show(card.data.epFillAmount, message.Ep_FillAmount);
        }));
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

        static void Show(ReactiveProperty<float> bar, float share)
        {
            if (share >= 0) // else it is as before
            {
                bar.OnNext(share);
            }
        }
    }

    private void Tell(int playerId, int armyId, Action<GarrisonHeroItem> action)
    {
        foreach (var card in _cards)
        {
            if (card.data.army.ArmyId == armyId && card.data.army.PlayerId == playerId)
            {
                action(card);
            }
        }
    }

    private void OnEnergy(BattleMessageEnum.SummonEnergy message)
    {
        if (message.playerId != compData.TryGetRoleData(compData.ownerUID)?.battlePlayerTmpID || message.summonEnergy == _energy)
        {
            return;
        }
        _energy = message.summonEnergy;
        Controls.Get<Label>("txt_OwnGemEnergy").Text = _energy.ToString();
        _cards.ForEach(card => card.OnEnergy(_energy));
        HintAtReturn();
    }
}
