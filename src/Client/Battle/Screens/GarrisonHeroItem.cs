using System.Collections;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Battle;

/// <summary>The card of a hero whom the player can send into the battle, again and again: after each fall he costs more.</summary>
public sealed partial class GarrisonHeroItem : Component
{
    private static readonly Vector2 _size = new(102, 128);
    private static readonly Vector2 _readySize = new(118, 148);

    private BattleInfoPanel _panel = null!;
    private ControlIndex _controls = null!;
    private Image img_HeroIcon = null!;
    private Image img_CD = null!;
    private int _cost;
    private int _falls;

    /// <summary>The player has lost, but others fight on.</summary>
    private bool _isRetired;

    /// <summary>Seconds until the hero is back, and from which on.</summary>
    private float _left;
    private float _rest;
    private Actor? _readyEffect;
    private Actor? _energyEffect;
    private Actor? _skillEffect;
    private Actor? _backEffect;

    public ArmyData Army { get; private set; } = null!;

    /// <summary>What is seen of it. The place around it stays as it is.</summary>
    private RectTransform Card { get; set; } = null!;

    public HeroCardStatus Status { get; private set; } = HeroCardStatus.Lack;

    public bool IsSelected { get; private set; }

    /// <summary>Off while the field isn't ready, or hasn't answered yet.</summary>
    public bool CanOperate { get; set; } = true;

    private HeroCardStatus Waiting => _isRetired || _panel.Energy < _cost ? HeroCardStatus.Lack : HeroCardStatus.Active;

    public void SetData(BattleInfoPanel panel, ArmyData army)
    {
        _panel = panel;
        Army = army;
        _controls = Owner.Controls();
        Card = (RectTransform)_controls.Get("pnl_Card").Transform;
        Card.Owner.Name = Owner.Name; // the tutorial finds the picture right below it
        img_HeroIcon = _controls.Get<Image>("img_HeroIcon");
        img_CD = _controls.Get<Image>("img_CD");
        _controls.OnClick("img_HeroIcon", OnClick);
        FollowFinger();

        var icons = UIResourcesMgr.GetInstance();
        var hero = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(army.UnitDatas[0].tableId, army.Star);
        img_HeroIcon.Sprite = icons.GetHeroIcon_Middle(army.configId);
        _controls.Get<Image>("img_Quality").Sprite = icons.GetHeroQuality(hero?.aHeroBaseInfo.Quality ?? 0, QualityItemType.Larger);
        ShowCost();
        SetStatus(Waiting);
    }

    public void OnEnergy()
    {
        var isFighting = Status is HeroCardStatus.BattleIn or HeroCardStatus.Die;
        if (!isFighting && (Status == HeroCardStatus.Lack) != (Waiting == HeroCardStatus.Lack))
        {
            Unselect();
            SetStatus(Waiting);
        }
    }

    /// <param name="health">Of all; below 0 for as before.</param>
    /// <param name="energy">For the hero's skill.</param>
    public void ShowState(float health, float energy)
    {
        if (health >= 0)
        {
            _controls.Get<Image>("img_Hp").FillAmount = health;
        }
        if (energy >= 0)
        {
            _controls.Get<Image>("img_Energy").FillAmount = energy;
            ShowEffect(ref _energyEffect, BevID.Full_Energy_Eft, energy >= 0.999f && Status == HeroCardStatus.BattleIn);
        }
    }

    public void ShowSkill() => LightUp(isSkill: true);

    /// <summary>The hero has fallen and comes back in a while.</summary>
    public void Fall(float seconds)
    {
        _left = seconds;
        _rest = seconds;
        Unselect();
        SetStatus(HeroCardStatus.Die);
        ShowState(0, 0);
    }

    /// <summary>Time of the battle passes.</summary>
    public void Pass(float seconds)
    {
        if (Status != HeroCardStatus.Die)
        {
            return;
        }
        _left -= seconds;
        img_CD.FillAmount = _left / _rest;
        if (_left <= 0)
        {
            Return();
        }
    }

    /// <summary>Nobody can be sent until the next enemies are there.</summary>
    public void Rest()
    {
        CanOperate = false;
        Unselect();
    }

    /// <summary>The player has lost.</summary>
    public void Retire()
    {
        _isRetired = true;
        Rest();
        SetStatus(HeroCardStatus.Lack);
    }

    public void Unselect()
    {
        EndDrag();
        if (IsSelected)
        {
            IsSelected = false;
            SetStatus(Waiting);
            _panel.SetOperation(this, false);
        }
    }

    protected override void Destroyed()
    {
        ReturnPreview(false);
        foreach (var effect in new[] { _preview, _readyEffect, _energyEffect, _skillEffect, _backEffect })
        {
            Sys_ActorPoolMgr.ReturnActor(effect);
        }
    }

    /// <summary>Each fall makes a hero dearer by 60 %, ten times at most, up to 750.</summary>
    private static int CalculateCost(int cost, int falls) => (int)Math.Min(((Math.Min(falls, 10) * 0.6f) + 1) * cost, 750);

    private void OnClick()
    {
        const int touched = 174;
        if (!CanOperate || _panel.Dragged != null)
        {
            return;
        }
        if (Status == HeroCardStatus.BattleIn)
        {
            LookAtHero();
        }
        else if (IsSelected)
        {
            Unselect();
        }
        else if (Status == HeroCardStatus.Active)
        {
            Select(false);
        }
        SoundController.singleton.PlaySound(touched, (SceneObject?)null);
    }

    private void Select(bool isDragged)
    {
        _panel.OnSelected(this);
        IsSelected = true;
        SetStatus(HeroCardStatus.Select);
        _panel.SetOperation(this, isDragged);
    }

    private void LookAtHero()
    {
        var hero = Army.UnitDatas.Find(static unit => unit.model != null)?.model;
        if (hero != null)
        {
            _panel.LookAt(hero.Transform.Position);
        }
    }

    private void SetStatus(HeroCardStatus status)
    {
        ReturnPreview(status == HeroCardStatus.BattleIn);
        Status = status;
        var isReady = status is HeroCardStatus.Active or HeroCardStatus.Select;
        var isWaiting = isReady || status == HeroCardStatus.Lack;
        _controls.Get<Button>("img_HeroIcon").Interactable = isReady || status == HeroCardStatus.BattleIn;
        _controls.Get("pnl_Cost").SetActive(isWaiting);
        _controls.Get<Label>("txt_Cost").Color = isReady ? Color.White : Color.Parse("#FF8A7A");
        _controls.Get("pnl_Status").SetActive(status == HeroCardStatus.BattleIn);
        img_CD.Owner.SetActive(status == HeroCardStatus.Die);
        ShowEffect(ref _readyEffect, BevID.Card_Selectable_Eft, isReady);
        Card.SizeDelta = isReady ? _readySize : _size;
        var motion = Owner.GetComponent<UIAnimationCtrl>()!;
        if (status == HeroCardStatus.Select)
        {
            motion.Play(1);
        }
        else if (motion.IsRunning)
        {
            motion.Rewind();
            motion.Stop();
        }
    }

    /// <summary>The fallen hero can be sent again.</summary>
    private void Return()
    {
        const int back = 487;
        _falls++;
        ShowCost();
        SetStatus(Waiting);
        LightUp(isSkill: false);
        SoundController.singleton.PlaySound(back, (SceneObject?)null);
        var message = new BattleMessageEnum.OnCardCDOver
        {
            armyID = Army.ArmyId,
            eCombatType = _panel.Battle.eCombatType,
            targetID = _panel.Battle.targetUID,
        };
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Battle_CardCDOver, 0, message);
        MessageBroker.Default.Publish(message);
    }

    private void ShowCost()
    {
        _cost = CalculateCost(Army.Cost, _falls);
        _controls.Get<Label>("txt_Cost").Text = _cost.ToString();
    }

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
