using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.Data.Materials;
using static Vantor.UI.Battle.HeroCardStatus;

namespace Vantor.UI.Battle;

/// <content>The part for the cards of the heroes that the player can send, and for the energy that they cost.</content>
public sealed partial class BattleInfoPanel
{
    /// <summary>The value of <see cref="Comp_Operation.eFuncType"/> for sending a hero.</summary>
    private const short _sendHero = 1;

    /// <summary>The look of a card for each status of its hero.</summary>
    internal readonly Dictionary<E_Status, HeroCardStatus> heroCardStatuses = [];

    /// <summary>The energy with which the player sends heroes.</summary>
    internal readonly ReactiveProperty<int> SummonEnergy = new(0);

    /// <summary>The kind of card that was selected last: 1 for a hero's card, 0 before the first selection. Not read yet.</summary>
    internal readonly ReactiveProperty<int> SelectSV = new(0);

    /// <summary>Id of an invisible entity on the field. The cards show effects at this entity, for example where a hero lands.</summary>
    internal int helperMarkID;

    /// <summary>The position of the invisible entity with the id <see cref="helperMarkID"/>.</summary>
    internal ActorTrans helper;

    /// <summary>The ring that shows how far a skill of the dragged hero reaches. All cards share it.</summary>
    internal Actor? skillRangeEft;

    /// <summary>The effect that shows where the hero is dragged. All cards share it.</summary>
    internal Actor? dragEft;

    /// <summary>Easing with which a card changes its size; null for the usual easing.</summary>
    internal Curve? s_CardSelectedCurve;

    /// <summary>The state of the card that is being dragged.</summary>
    internal DragTemp s_DragTemp;

    /// <summary>The template of the cards.</summary>
    internal SceneObject? item_Hero;

    /// <summary>
    /// The heroes who are stationed on the player's island, in the order of their cards. Empty in replays, and in battles of the showdown arena.
    /// </summary>
    private readonly List<GarrisonHeroData> garrisonHeroDatas = [];

    /// <summary>Deselects the other heroes when a hero is selected.</summary>
    private SingleSelectionController<GarrisonHeroData, E_Status>? Controller;

    /// <summary>What the player is doing on the field, such as dragging a hero; null outside of battles.</summary>
    internal static Comp_Operation? comp_Op => Sys_DataMgr.Get_CompOperation();

    internal Comp_DataMgr Battle => compData;

    /// <summary>
    /// How often a hero has fallen while fighting alone, although another hero could have been sent. The screen with the result uses this for its advice.
    /// </summary>
    private int _heroesFallenAlone;

    /// <summary>Whether the player has lost and can't send heroes any more. Other players may fight on.</summary>
    internal bool IsDefeated { get; private set; }

    /// <summary>Whether the player could still send a hero when the battle was lost. The screen with the result uses this for its advice.</summary>
    private bool _couldSendHero;

    /// <summary>Whether the player has enough energy to send another hero.</summary>
    private bool CanSendHero => garrisonHeroDatas.Exists(static hero => hero.eStatus.Value is E_Status.Active or E_Status.Select);

    internal void DragTemp_Reset() => s_DragTemp = new() { tgtMarkID = -1 }; // without a target

    // How the player has selected a hero's card.
    internal const short Clicked = 0;
    internal const short Dragged = 1;

    /// <summary>Sets the hero whom the player is about to send; none if the hero isn't selected.</summary>
    /// <param name="type"><see cref="Clicked"/> or <see cref="Dragged"/>.</param>
    internal static void SetOperation(GarrisonHeroData hero, short type)
    {
        if (comp_Op is { } operation)
        {
            operation.markID = hero.Selected ? hero.army.ArmyId : -1;
            operation.eOpType = type;
            operation.eFuncType = _sendHero;
        }
        PublishSelection(hero);
    }

    /// <summary>Makes the field show where the hero can land, or hide this if the hero isn't selected.</summary>
    internal static void PublishSelection(GarrisonHeroData hero)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.OnHeroCardOperate { tableId = hero.army.configId, select = hero.Selected });
    }

    internal static void Unselect(GarrisonHeroData hero)
    {
        if (hero.Selected)
        {
            hero.Selected = false;
            SetOperation(hero, Clicked);
        }
    }

    private void FillStatuses()
    {
        var (small, large) = (new Vector2(102, 128), new Vector2(118, 148));
        var ready = new HeroCardStatus(iconColor: Color.White, txtColor: Color.White, mat: null, interactable: true, size: large);
        heroCardStatuses[E_Status.Active] = ready;
        heroCardStatuses[E_Status.Select] = ready;
        heroCardStatuses[E_Status.BattleIn] = ready with { size = small }; // the hero is on the field
        heroCardStatuses[E_Status.Die] = new(Color.White, Color.White, MaterialMgr.GetInstance().GetUIGrayMaterial(), false, small);
        heroCardStatuses[E_Status.Lack] = new(Color.Parse("#B4BACB"), Color.Parse("#FF8A7A"), null, false, small); // the player lacks energy for the hero
    }

    private void CreateCards()
    {
        item_Hero = Controls.Get("Item_Hero");
        item_Hero.SetActive(false);
        if (compData.ePattern == E_Pattern.Record) // a replay
        {
            return;
        }
        s_CardSelectedCurve = compData.tweenCurveLib?.GetCurve("CardUI", "FightCard");
        DragTemp_Reset();
        FillStatuses();
        if (compData.TryGetRoleData(compData.ownerUID) is { } own)
        {
            // BaseId is the building in which a hero is stationed. Heroes without one can't be sent.
            garrisonHeroDatas.AddRange(own.Armies.Values.Where(static army => army is { eEntity: E_Entity.Hero, UnitDatas.Count: > 0, BaseId: > 0 })
                .Select(army => new GarrisonHeroData(army, own.battlePlayerTmpID)));
        }
        Controller = new([.. garrisonHeroDatas], nameof(GarrisonHeroData.eStatus)); // watches the status of each hero
        foreach (var (index, hero) in garrisonHeroDatas.Index())
        {
            var card = SceneObject.Instantiate(item_Hero, item_Hero.Transform.Parent);
            card.Name = $"HeroCard{index}";
            card.SetActive(true);
            var item = card.AddComponent<GarrisonHeroItem>();
            item.InitControlIndex(this);
            item.SetData(hero);
        }
        CreateHelper();
    }

    /// <summary>Creates the invisible entity at which the cards show effects.</summary>
    private void CreateHelper()
    {
        const int invisibleEntity = 130; // table id of an empty model
        helperMarkID = Utility.GetActorID();
        var nextFrame = BattleScheduler.singleton.NextAFPS;
        BattleScheduler.AddTriggerAction(new TriggerData_Create(helperMarkID, nextFrame, nextFrame, new()
        {
            eFunction = E_Entity.Actor,
            markID = helperMarkID,
            name = "HelperEntity",
            tblID = invisibleEntity,
            enable = true,
            onFinished = created =>
            {
                if (created is { IsSuccess: true, Obj: Entity { IsAlive: true } entity } && entity.Get<Comp_ActorNode>() is { } actor)
                {
                    helper = actor.actorTrans;
                }
            },
        }));
    }

    private void ListenForHeroes()
    {
        Disposables.Hear<BattleMessageEnum.SummonEnergy>(OnSummonEnergy);
        Disposables.Hear<BattleMessageEnum.ArmyGetHit>(message =>
        {
            if (FindHero(message.playerId, message.armyId) is { } hero)
            {
                Show(hero.hpFillAmount, message.Hp_FillAmount);
                Show(hero.epFillAmount, message.Ep_FillAmount);
            }
        });
        Disposables.Hear<BattleMessageEnum.RevivoHeroCD>(message =>
        {
            const int countdownBegins = 1;
            if (message.OnOff == countdownBegins && FindHero(message.playerId, message.armyId) is { } hero)
            {
                Unselect(hero);
                hero.cdTime = message.cdTime;
                hero.eStatus.OnNext(E_Status.Die);
                _heroesFallenAlone += Has(E_Status.Active) && !Has(E_Status.BattleIn) ? 1 : 0;
            }
        });

        bool Has(E_Status status) => garrisonHeroDatas.Exists(hero => hero.eStatus.Value == status);

        static void Show(ReactiveProperty<float> bar, float fillAmount)
        {
            if (fillAmount >= 0) // -1 means that the hero's health or energy hasn't changed
            {
                bar.OnNext(fillAmount);
            }
        }
    }

    private GarrisonHeroData? FindHero(int playerId, int armyId)
    {
        foreach (var hero in garrisonHeroDatas)
        {
            if (hero.army.ArmyId == armyId && hero.playerID == playerId)
            {
                return hero;
            }
        }
        return null;
    }

    private void OnSummonEnergy(BattleMessageEnum.SummonEnergy message)
    {
        if (message.playerId != compData.TryGetRoleData(compData.ownerUID)?.battlePlayerTmpID || message.summonEnergy == SummonEnergy.Value)
        {
            return;
        }
        SummonEnergy.OnNext(message.summonEnergy);
        Controls.Get<Label>("txt_OwnGemEnergy").Text = message.summonEnergy.ToString();
        ShowFallenHeroesHint(); // if the player has energy but no hero left to send, explains once that fallen heroes return
    }

    private void OnDefeated(BattleMessageEnum.PlayerDefeated message)
    {
        if (message.userID == compData.ownerUID)
        {
            IsDefeated = true;
            _couldSendHero = CanSendHero;
            BlockHeroes();
            garrisonHeroDatas.ForEach(static hero => hero.eStatus.OnNext(E_Status.Lack));
        }
    }

    /// <summary>Cancels the drag of a hero. Returns false if no hero is being dragged.</summary>
    private bool CancelDrag() => garrisonHeroDatas.Exists(static hero => hero.viewItem != null && hero.viewItem.CancelDrag());

    /// <summary>Prevents the player from sending heroes for now, and ends a drag.</summary>
    private void BlockHeroes() => garrisonHeroDatas.ForEach(static hero =>
    {
        hero.CanOperate = false;
        hero.viewItem.IfThere(static card => card.EndDrag());
        Unselect(hero);
    });

    /// <summary>Removes everything that belongs to the cards.</summary>
    private void ReleaseCards()
    {
        item_Hero = null;
        DragTemp_Reset();
        garrisonHeroDatas.ForEach(static hero => hero.sizeChanged = null);
        Controller?.Dispose();
        Sys_ActorPoolMgr.ReturnActor(skillRangeEft);
        Sys_ActorPoolMgr.ReturnActor(dragEft);
        skillRangeEft = dragEft = null;
    }
}
