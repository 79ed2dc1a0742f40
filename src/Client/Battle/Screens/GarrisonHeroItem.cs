using System.Collections;
using R3;
using Vantor.Battle;
using Vantor.Battle.Pools;
using Vantor.BattleEngine;
using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;
using static Vantor.UI.Battle.HeroCardStatus;

namespace Vantor.UI.Battle;

/// <summary>The card of a hero whom the player can send into the battle.</summary>
public sealed partial class GarrisonHeroItem : Component
{
    private readonly List<IDisposable> disposables = [];
    private BattleInfoPanel _panel = null!;
    private ControlIndex aControlIndex = null!;

    /// <summary>The visible part of the card, which can grow.</summary>
    private RectTransform itemRect = null!;
    private Image img_HeroIcon = null!;

    /// <summary>The shade over the picture of a hero who has left the field.</summary>
    private Image img_CD = null!;

    /// <summary>Plays the card's animation while the hero is selected.</summary>
    private UIAnimationCtrl uiAnim = null!;

    // Effects on the card.
    private Actor? fullEnergyEft;
    private Actor? resurrectionEft;
    private Actor? selectedEft; // shown while the hero can be sent, even before the card is selected
    private Actor? skillBurstEft_39; // 39 is the effect's id

    /// <summary>The countdown until the hero can be sent again; null if none was started, or it was stopped.</summary>
    private IDisposable? _cdCoroutine;

    /// <summary>Seconds until the hero can be sent again.</summary>
    private float _cooldownSeconds;

    /// <summary>The time after a click in which another click doesn't undo it.</summary>
    private ClickPause _clickPause;

    public GarrisonHeroData data { get; private set; } = null!;

    /// <summary>How often the hero has fallen in this battle. Withdrawals don't count. Only valid while the hero's status is Die.</summary>
    private int FallCount => data.releaseCount + (data.army.isWithdrawn ? 0 : 1);

    /// <summary>Whether the hero can be sent again after leaving the field.</summary>
    private bool CanReturn
    {
        get
        {
            var limit = data.heroInfo?.aHeroStarInfo.ReviveLimit ?? 0; // 0 for no limit
            return data.army.isWithdrawn || limit <= 0 || FallCount <= limit;
        }
    }

    /// <summary>The status of a hero who isn't on the field.</summary>
    private E_Status IdleStatus => _panel.IsDefeated || _panel.SummonEnergy.Value < data.curCost ? E_Status.Lack : E_Status.Active;

    /// <summary>Prepares the card. Must be called once before <see cref="SetData"/>.</summary>
    public void InitControlIndex(BattleInfoPanel panel)
    {
        _panel = panel;
        aControlIndex = Owner.Controls();
        itemRect = (RectTransform)aControlIndex.Get("pnl_Card").Transform;
        itemRect.Owner.Name = Owner.Name; // the tutorial expects the picture directly below an object with this name
        img_HeroIcon = aControlIndex.Get<Image>("img_HeroIcon");
        img_CD = aControlIndex.Get<Image>("img_CD");
        uiAnim = Owner.GetComponent<UIAnimationCtrl>()!;
        aControlIndex.OnClick("img_HeroIcon", OnClick);
        var touches = img_HeroIcon.Owner.AddComponent<EventTrigger>();
        touches.Add(PointerEventKind.BeginDrag, pointer =>
        {
            if (data.CanOperate)
            {
                OnBeginDrag(pointer);
            }
        });
        touches.Add(PointerEventKind.Drag, OnDraging);
        touches.Add(PointerEventKind.EndDrag, OnEndDrag);
        touches.Add(PointerEventKind.Click, _ => ShowReturnTime());
    }

    public void SetData(GarrisonHeroData hero)
    {
        disposables.DisposeAll();
        data = hero;
        hero.viewItem = this;
        var icons = UIResourcesMgr.GetInstance();
        img_HeroIcon.Sprite = icons.GetHeroIcon_Middle(hero.army.configId);
        aControlIndex.Get<Image>("img_Quality").Sprite = icons.GetHeroQuality(hero.heroInfo?.aHeroBaseInfo.Quality ?? 0, QualityItemType.Larger);
        ShowCost();
        hero.selectedChanged = SelectedChange;
        hero.sizeChanged = ResizeCard;
        disposables.Add(_panel.SummonEnergy.Subscribe(OnSummonEnergy));
        disposables.Add(hero.eStatus.Subscribe(status =>
        {
            // Hides the preview, which shows where the hero will land. If the hero has landed, the hero and the soldiers keep the preview's models.
            Return_Afterglow(hero.army.UnitDatas, returnMember: status != E_Status.BattleIn);
            ChangeStatus(status);
        }));
        disposables.Add(hero.hpFillAmount.Subscribe(share => aControlIndex.Get<Image>("img_Hp").FillAmount = share));
        disposables.Add(hero.epFillAmount.Subscribe(ShowSkillEnergy));
        disposables.Hear<BattleMessageEnum.OperationClientResult>(OnClientResult);
        disposables.Hear<BattleMessageEnum.OperationServerResult>(OnServerResult);
        disposables.Hear<BattleMessageEnum.HeroSkillMsgToUI>(message =>
        {
            if (message.armyID == data.army.ArmyId && message.type == 1) // a skill, not a basic attack
            {
                FlashCard(ref skillBurstEft_39, BevID.Card_SkillBurst_Eft, seconds: 1.2f);
            }
        });
        SelectedChange(hero.Selected);
    }

    protected override void Destroyed()
    {
        DisposeCDCoroutine();
        disposables.DisposeAll();
        data.selectedChanged = null;
        Return_Afterglow(data.army.UnitDatas, returnMember: data.eStatus.Value != E_Status.BattleIn);
        foreach (var model in new[] { groupObj, fullEnergyEft, resurrectionEft, selectedEft, skillBurstEft_39 }) // groupObj was the parent of the preview
        {
            Sys_ActorPoolMgr.ReturnActor(model);
        }
    }

    /// <summary>Returns the price for sending a hero.</summary>
    /// <param name="cost">The first price.</param>
    /// <param name="count">How often the hero has fallen and returned.</param>
    private static int CalculateCost(int cost, int count) => SharedBattleRules.PriceAfterFalls(cost, count);

    private void OnClick()
    {
        if (!data.CanOperate || _panel.s_DragTemp.dragArmyID != 0) // 0 if no hero is being dragged
        {
            return;
        }
        if (data.eStatus.Value == E_Status.BattleIn)
        {
            Lock2Target();
        }
        else if (data.eStatus.Value is E_Status.Active or E_Status.Select && _clickPause.TakeClick())
        {
            const int touchSound = 174;
            data.Selected = !data.Selected;
            BattleInfoPanel.SetOperation(data, BattleInfoPanel.Clicked);
            _panel.ShowLandingHint();
            SoundController.singleton.PlaySound(touchSound, (SceneObject?)null);
        }
    }

    /// <summary>Shows when a hero who has left the field can be sent again and for which price, or that the hero can't return.</summary>
    private void ShowReturnTime()
    {
        const int backInText = 692113;
        const int cannotReturnText = 692120;
        if (data.eStatus.Value == E_Status.Die)
        {
            Toast(CanReturn
                ? Text(backInText, $"{Math.Ceiling(_cooldownSeconds)}", CalculateCost(data.army.Cost, FallCount).ToString())
                : Text(cannotReturnText));
        }
    }

    private void SelectedChange(bool selected)
    {
        if (selected)
        {
            _panel.SelectSV.OnNext(1); // the selected card is a hero's
            data.eStatus.OnNext(E_Status.Select);
            return;
        }
        EndDrag();
        if (data.eStatus.Value is not (E_Status.Die or E_Status.BattleIn))
        {
            data.eStatus.OnNext(IdleStatus);
        }
    }

    /// <summary>Disables the card while the player has too little energy to send the hero.</summary>
    private void OnSummonEnergy(int energy)
    {
        var isReady = data.eStatus.Value is E_Status.Active or E_Status.Select;
        if (isReady && energy < data.curCost)
        {
            BattleInfoPanel.Unselect(data);
            data.eStatus.OnNext(E_Status.Lack);
        }
        else if (data.eStatus.Value == E_Status.Lack)
        {
            data.eStatus.Value = IdleStatus; // unlike OnNext, does nothing if the status is the same
        }
    }

    /// <summary>Moves the camera to the hero on the field.</summary>
    private void Lock2Target()
    {
        var hero = data.army.UnitDatas.Find(static unit => unit.model != null)?.model;
        if (hero != null)
        {
            _panel.LookAt(hero.Transform.Position);
        }
    }

    private void ChangeStatus(E_Status status)
    {
        var look = _panel.heroCardStatuses[status];
        var isReady = status is E_Status.Active or E_Status.Select;
        img_HeroIcon.Color = look.iconColor;
        img_HeroIcon.Material = look.mat;
        aControlIndex.Get<Button>("img_HeroIcon").Interactable = look.interactable;
        aControlIndex.Get<Label>("txt_Cost").Color = look.txtColor;
        aControlIndex.Get("pnl_Cost").SetActive(isReady);
        aControlIndex.Get("pnl_Status").SetActive(status == E_Status.BattleIn);
        ShowEffect(ref selectedEft, BevID.Card_Selectable_Eft, isReady);
        if (status == E_Status.Die)
        {
            img_CD.Owner.SetActive(true);
            data.epFillAmount.OnNext(0);
            EnterCoolDown();
        }
        if (status == E_Status.Select && !uiAnim.IsRunning)
        {
            const int selectedAnimation = 1; // number of the animation in the skin
            uiAnim.Play(selectedAnimation);
        }
        else if (status != E_Status.Select && uiAnim.IsRunning)
        {
            uiAnim.Rewind();
            uiAnim.Stop();
        }
        if (data.Size != look.size)
        {
            data.Size = look.size;
        }
    }

    private void ResizeCard(Vector2 size)
    {
        const float seconds = 0.15f;
        Tween.KillAll(itemRect);
        var growth = Tween.To(() => itemRect.SizeDelta, now => itemRect.SizeDelta = now, size, seconds).SetTarget(itemRect);
        if (_panel.s_CardSelectedCurve is { } curve)
        {
            growth.SetEase(curve);
        }
    }

    /// <summary>Counts down until a hero who has left the field can be sent again.</summary>
    private void EnterCoolDown()
    {
        _cooldownSeconds = data.cdTime;
        DisposeCDCoroutine();
        if (!CanReturn)
        {
            img_CD.FillAmount = 1;
            return;
        }
        _cdCoroutine = Sys_FrameScheduler.FromActionTick(milliseconds =>
        {
            img_CD.FillAmount = _cooldownSeconds / data.cdTime;
            _cooldownSeconds -= milliseconds * 0.001f;
            if (_cooldownSeconds > 0)
            {
                return false;
            }
            EndCoolDown();
            return true;
        });
    }

    private void DisposeCDCoroutine()
    {
        _cdCoroutine?.Dispose();
        _cdCoroutine = null;
    }

    /// <summary>Ends the countdown until the hero can be sent again.</summary>
    private void EndCoolDown()
    {
        const int returnSound = 487;
        img_CD.Owner.SetActive(false);
        img_CD.FillAmount = 1;
        aControlIndex.Get<Image>("img_Hp").FillAmount = 1;
        aControlIndex.Get<Image>("img_Energy").FillAmount = 0;
        FlashCard(ref resurrectionEft, BevID.Card_Resurrection_Eft, seconds: 1);
        SoundController.singleton.PlaySound(returnSound, (SceneObject?)null);
        data.Selected = false;
        data.releaseCount = FallCount;
        ShowCost();
        if (data.eStatus.Value != E_Status.Lack)
        {
            data.eStatus.OnNext(IdleStatus);
        }
        var message = new BattleMessageEnum.OnCardCDOver
        {
            eCombatType = _panel.Battle.eCombatType,
            armyID = data.army.ArmyId,
            targetID = _panel.Battle.targetUID,
        };
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Battle_CardCDOver, 0, message);
        MessageBroker.Default.Publish(message);
    }

    private void ShowCost()
    {
        data.curCost = CalculateCost(data.army.Cost, data.releaseCount);
        aControlIndex.Get<Label>("txt_Cost").Text = data.curCost.ToString();
    }

    private void ShowSkillEnergy(float share)
    {
        aControlIndex.Get<Image>("img_Energy").FillAmount = share;
        ShowEffect(ref fullEnergyEft, BevID.Full_Energy_Eft, share >= 0.999f && data.eStatus.Value == E_Status.BattleIn);
    }

    /// <summary>Shows a short effect on the card. Does nothing while another screen covers the battle.</summary>
    private void FlashCard(ref Actor? effect, int id, float seconds)
    {
        if (Owner.ActiveInHierarchy)
        {
            ShowEffect(ref effect, id, isShown: true);
            StartRoutine(Hide(effect, seconds));
        }

        static IEnumerator Hide(Actor? effect, float seconds)
        {
            yield return Wait.Seconds(seconds);
            effect.IfThere(static effect => effect.Owner.SetActive(false));
        }
    }

    private void ShowEffect(ref Actor? effect, int id, bool isShown)
    {
        if (isShown && effect == null)
        {
            effect = RentModel(id, E_Entity.Actor, Transform);
        }
        if (effect != null)
        {
            effect.Owner.SetActive(isShown);
        }
    }

    /// <summary>Adds a pooled model to a parent object. Returns null after the battle.</summary>
    private static Actor? RentModel(int id, E_Entity kind, Transform parent)
    {
        var actor = Rent_Member(id, level: 0, kind);
        if (actor != null)
        {
            actor.Transform.SetParent(parent, false);
            actor.Transform.LocalPosition = default;
        }
        return actor;
    }
}
