using System.Collections;
using R3;
using Vantor.Battle;
using Vantor.Battle.Pools;
using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;
using static Vantor.UI.Battle.HeroCardStatus;

namespace Vantor.UI.Battle;

/// <summary>The card of a hero whom the player can send into the battle.</summary>
public sealed partial class GarrisonHeroItem : Component
{
    private BattleInfoPanel _panel = null!;
    private ControlIndex _controls = null!;
    private Image img_HeroIcon = null!;
    private Image img_CD = null!;
    private Actor? _readyEffect;
    private Actor? _energyEffect;
    private Actor? _skillEffect;
    private Actor? _backEffect;

    public GarrisonHeroData data { get; private set; } = null!;

    /// <summary>What is seen of it. The place around it stays as it is.</summary>
    private RectTransform Card { get; set; } = null!;

    public void SetData(BattleInfoPanel panel, GarrisonHeroData hero)
    {
        _panel = panel;
        data = hero;
        _controls = Owner.Controls();
        Card = (RectTransform)_controls.Get("pnl_Card").Transform;
        Card.Owner.Name = Owner.Name; // the tutorial finds the picture right below it
        img_HeroIcon = _controls.Get<Image>("img_HeroIcon");
        img_CD = _controls.Get<Image>("img_CD");
        _controls.OnClick("img_HeroIcon", OnClick);
        FollowFinger();
        img_HeroIcon.Owner.GetComponent<EventTrigger>()!.Add(PointerRole.Click, _ => TellReturn());

        var icons = UIResourcesMgr.GetInstance();
        img_HeroIcon.Sprite = icons.GetHeroIcon_Middle(hero.army.configId);
        _controls.Get<Image>("img_Quality").Sprite = icons.GetHeroQuality(hero.heroInfo?.aHeroBaseInfo.Quality ?? 0, QualityItemType.Larger);
        ShowCost();
        hero.selectedChanged = SelectedChange;
        hero.eStatus.Subscribe(ChangeStatus).AddTo(this);
        hero.hpFillAmount.Subscribe(share => _controls.Get<Image>("img_Hp").FillAmount = share).AddTo(this);
        hero.epFillAmount.Subscribe(ShowEnergy).AddTo(this);
        OnEnergy(0);
    }

    /// <summary>The player has so much of it.</summary>
    public void OnEnergy(int energy)
    {
        if (data.SetEnergy(energy))
        {
            Unselect();
            data.eStatus.OnNext(data.Waiting);
        }
    }

    public void ShowSkill() => LightUp(isSkill: true);

    /// <summary>The hero has fallen and comes back in a while.</summary>
    public void Fall(float seconds)
    {
        Unselect();
        data.Fall(seconds);
        data.epFillAmount.OnNext(0);
    }

    /// <summary>Time of the battle passes.</summary>
    public void Pass(float seconds)
    {
        if (data.IsReviving)
        {
            img_CD.FillAmount = data.Left / data.cdTime;
            if (data.Revive(seconds))
            {
                Return();
            }
        }
    }

    /// <summary>Nobody can be sent until the next enemies are there.</summary>
    public void Rest()
    {
        data.CanOperate = false;
        Unselect();
    }

    /// <summary>The player has lost.</summary>
    public void Retire()
    {
        Rest();
        data.Retire();
    }

    public void Unselect()
    {
        EndDrag();
        if (data.Selected)
        {
            data.Selected = false;
            _panel.SetOperation(data, 0);
        }
    }

    protected override void Destroyed()
    {
        data.selectedChanged = null;
        ReturnPreview(false);
        foreach (var effect in new[] { _preview, _readyEffect, _energyEffect, _skillEffect, _backEffect })
        {
            Sys_ActorPoolMgr.ReturnActor(effect);
        }
    }

    private void OnClick()
    {
        if (!data.CanOperate || _panel.Dragged != null)
        {
            return;
        }
        if (data.eStatus.Value == E_Status.BattleIn)
        {
            LookAtHero();
        }
        else if (data.eStatus.Value is E_Status.Active or E_Status.Select)
        {
            const int touched = 174;
            data.Selected = !data.Selected;
            _panel.SetOperation(data, 0);
            SoundController.singleton.PlaySound(touched, (SceneObject?)null);
        }
    }

    /// <summary>The card of a fallen hero can't be pressed, but tells when he is back.</summary>
    private void TellReturn()
    {
        const int backIn = 692113;
        if (data.eStatus.Value == E_Status.Die)
        {
            Toast(Text(backIn, $"{Math.Ceiling(data.Left)}", data.NextCost.ToString()));
        }
    }

    private void SelectedChange(bool isSelected)
    {
        if (isSelected)
        {
            data.eStatus.OnNext(E_Status.Select);
            return;
        }
        EndDrag();
        if (data.eStatus.Value is not (E_Status.Die or E_Status.BattleIn))
        {
            data.eStatus.OnNext(data.Waiting);
        }
    }

    private void LookAtHero()
    {
        var hero = data.army.UnitDatas.Find(static unit => unit.model != null)?.model;
        if (hero != null)
        {
            _panel.LookAt(hero.Transform.Position);
        }
    }

    private void ChangeStatus(E_Status status)
    {
        ReturnPreview(status == E_Status.BattleIn);
        var look = BattleInfoPanel.heroCardStatuses[status];
        var isReady = status is E_Status.Active or E_Status.Select;
        img_HeroIcon.Color = look.iconColor;
        _controls.Get<Button>("img_HeroIcon").Interactable = look.interactable;
        _controls.Get("pnl_Cost").SetActive(isReady || status == E_Status.Lack);
        _controls.Get<Label>("txt_Cost").Color = look.txtColor;
        _controls.Get("pnl_Status").SetActive(status == E_Status.BattleIn);
        img_CD.Owner.SetActive(data.IsReviving);
        ShowEffect(ref _readyEffect, BevID.Card_Selectable_Eft, isReady);
        Card.SizeDelta = look.size;
        var motion = Owner.GetComponent<UIAnimationCtrl>()!;
        if (status == E_Status.Select)
        {
            motion.Play(1);
        }
        else if (motion.IsRunning)
        {
            motion.Rewind();
            motion.Stop();
        }
    }

    /// <summary>For the hero's skill.</summary>
    private void ShowEnergy(float share)
    {
        _controls.Get<Image>("img_Energy").FillAmount = share;
        ShowEffect(ref _energyEffect, BevID.Full_Energy_Eft, share >= 0.999f && data.eStatus.Value == E_Status.BattleIn);
    }

    /// <summary>The fallen hero can be sent again, unless the player has lost meanwhile.</summary>
    private void Return()
    {
        const int back = 487;
        ShowCost();
        data.hpFillAmount.OnNext(1);
        data.eStatus.OnNext(data.Waiting);
        LightUp(isSkill: false);
        SoundController.singleton.PlaySound(back, (SceneObject?)null);
        var message = new BattleMessageEnum.OnCardCDOver
        {
            armyID = data.army.ArmyId,
            eCombatType = _panel.Battle.eCombatType,
            targetID = _panel.Battle.targetUID,
        };
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Battle_CardCDOver, 0, message);
        MessageBroker.Default.Publish(message);
    }

    private void ShowCost() => _controls.Get<Label>("txt_Cost").Text = data.curCost.ToString();

    /// <summary>A burst on the card: his skill, or his return. Nobody sees it while another screen covers the battle.</summary>
    private void LightUp(bool isSkill)
    {
        if (Owner.ActiveInHierarchy)
        {
            StartRoutine(Flash(isSkill));
        }
    }

    private IEnumerator Flash(bool isSkill)
    {
        Show(true);
        yield return Wait.Seconds(1.2f);
        Show(false);

        void Show(bool isShown)
        {
            if (isSkill)
            {
                ShowEffect(ref _skillEffect, BevID.Card_SkillBurst_Eft, isShown);
            }
            else
            {
                ShowEffect(ref _backEffect, BevID.Card_Resurrection_Eft, isShown);
            }
        }
    }

    private void ShowEffect(ref Actor? effect, int id, bool isShown)
    {
        if (isShown && effect == null)
        {
            effect = Rent(id, E_Entity.Actor, Transform);
        }
        if (effect != null)
        {
            effect.Owner.SetActive(isShown);
        }
    }

    /// <summary>Null after the battle.</summary>
    private static Actor? Rent(int id, E_Entity kind, Transform place)
    {
        var actor = Sys_ActorPoolMgr.GetPool(id, kind)?.Rent();
        if (actor != null)
        {
            actor.Transform.SetParent(place, false);
            actor.Transform.LocalPosition = default;
        }
        return actor;
    }
}
