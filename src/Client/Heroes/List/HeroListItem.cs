using Vantor.Controller.Sound;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Role;
using Vantor.UI.UIAnimation;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Compents.Hero;

/// <summary>The card of a hero. Heroes that the player can't get yet are grey.</summary>
public sealed partial class HeroListItem : SkinPart, ISelectableItem
{
    private const float _longPressSeconds = 0.6f;

    /// <summary>How far the card can move during a press before the press counts as scrolling.</summary>
    private const float _scrollTolerance = 12;
    private const int _upgradeEffect = 20019;
    private const int _newEffect = 20033;
    private const int _raceEffect = 20029;
    private const int _faintRaceEffect = 20030;

    private int _HeroId;
    private bool _isOwned;

    // Ids of the running effects; -1 for an effect that isn't running.
    private int UpgradeEffectId = -1;
    private int NewEffectId = -1;
    private int RaceEffectId = -1; // on the cards of heroes whom the player owns
    private int RaceEffectId2 = -1; // fainter, on other cards

    /// <summary>Seconds that are left until the current press counts as a long press; 0 without a press.</summary>
    private float DownTime;

    /// <summary>Position of the card when the press began.</summary>
    private Vector3 _pressedAt;
    private bool _wasLongPress;

    /// <summary>Raised when the card is clicked; the argument is the hero's index in the list.</summary>
    public event Action<int>? ItemClickEvent;

    /// <summary>Raised when the card has been held down long enough to show the description.</summary>
    public event Action? LongPressEvent;

    /// <summary>The hero's index in the list.</summary>
    public int ItemId { get; private set; }

    /// <param name="isLarge">Whether the card is large enough for the hero's name.</param>
    /// <param name="isOnGuard">Whether the hero guards a building.</param>
    public void ShowHero(HeroData hero, int index, bool isLarge, bool isOnGuard = false)
    {
        ItemId = index;
        _HeroId = hero.HeroId;
        _isOwned = hero.IsOwned;
        var (icons, info) = (UIResourcesMgr.GetInstance(), SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)!);
        Controls.Get<Image>("Image_Hero").Sprite = isLarge ? icons.GetHeroIcon_Large(hero.HeroId) : icons.GetHeroIcon_Middle(hero.HeroId);
        Controls.Get<Image>("Image_Race").Sprite = icons.GetHeroRaceIcon(info.Race);
        Controls.Get<Image>("Image_Quality").Sprite = icons.GetHeroQuality(info.Quality, isLarge ? QualityItemType.Larger : QualityItemType.Small);
        if (isLarge)
        {
            Controls.GetObjectComponent<Label>("Text_Name").IfThere(name => name.Text = Text(info.NicknameId));
            Controls.Get("GO_Owned").SetActive(hero.IsOwned);
        }
        else
        {
            Controls.Get("GO_Free").SetActive(!isOnGuard);
        }
        var canBeObtained = hero.StatusId is HeroData.HeroItemInBag or HeroData.EnoughFragments;
        Controls.Get<Image>("Image_Hero").SetGrey(!hero.IsOwned && !canBeObtained);
        Controls.Get<Image>("Image_Quality").SetGrey(!hero.IsOwned && !canBeObtained);
        Show("Text_Active", canBeObtained); // says "Ready!"
        Show("Image_garrison", isOnGuard);
        MarkUpgrade(hero.IsOwned && HeroSys.GetInstance().CanUpgrade(hero));
        Show("Image_Limit", hero.IsGuest);
        MarkNew(HeroSys.GetInstance().IsNewHero(hero.HeroId));
        Controls.Get("GO_Level").SetActive(hero.IsOwned);
        Controls.Get<Label>("Text_HeroLevel").Text = hero.IsOwned ? Text(SharedTexts.Level, $"{hero.Level}") : "";
        var starLabel = Controls.Get<Label>("Text_Level");
        starLabel.Text = $"{GameStringMgr.GetInstance().GetLv()}{hero.Star}"; // such as "Lv.3" for three stars
        // Heroes in the resonance crystal have another colour. Their level comes from the crystal.
        starLabel.Color = UITools.GetInstance().CreateColorByHex(hero.Sync ? HeroSyncItem.LevelColor : "#FFFFFF");
        Controls.Get<Label>("Text_HeroLevel").Color = starLabel.Color;
        Controls.Get("Stars").GetOrAddComponent<HeroStarCtrl>().Show(hero.IsOwned ? hero.Star : 0);
        FragmentBar.ShowFragments(Controls.Get("GO_Fragments"), hero.HeroId, isShown: hero.StatusId is HeroData.SomeFragments or HeroData.EnoughFragments);
    }

    /// <summary>Shows or hides the light effect of the hero's race.</summary>
    public void PlayRaceEffect(bool isShining)
    {
        UIEffectPlayer.GetInstance().Mark(Owner, isShining && _isOwned, _raceEffect, ref RaceEffectId);
        UIEffectPlayer.GetInstance().Mark(Owner, isShining && !_isOwned, _faintRaceEffect, ref RaceEffectId2);
    }

    public void SetSelected(bool selected) => Show("Image_Selected", selected);

    public int GetItemId() => ItemId;

    protected override void Created()
    {
        var button = GetComponent<Button>()!;
        ButtonCtrl.AddClickEffects(button, ButtonSoundType.Selected, ButtonAnimatonType.NONE);
        button.Clicked.Add(OnButtonClick);
    }

    /// <summary>Makes a long press show the hero's description.</summary>
    public void PassShowInfoMode()
    {
        UITools.GetInstance().AddTriggersListener(Owner, PointerEventKind.Down, OnDown);
        UITools.GetInstance().AddTriggersListener(Owner, PointerEventKind.Up, OnUp);
    }

    private void OnDown() => (DownTime, _pressedAt, _wasLongPress) = (_longPressSeconds, Transform.Position, false);

    private void OnUp() => DownTime = 0;

    /// <summary>Measures the length of a press. Scrolling ends the press.</summary>
    protected override void Frame()
    {
        if (DownTime <= 0)
        {
            return;
        }
        DownTime -= Time.Delta;
        if (Vector3.Distance(Transform.Position, _pressedAt) > _scrollTolerance)
        {
            DownTime = 0;
        }
        else if (DownTime <= 0)
        {
            _wasLongPress = true;
            LongPressEvent?.Invoke();
            OnButton_InfoClick();
        }
    }

    protected override void Destroyed()
    {
        UIEffectPlayer.GetInstance().Stop(UpgradeEffectId);
        UIEffectPlayer.GetInstance().Stop(NewEffectId);
        UIEffectPlayer.GetInstance().Stop(RaceEffectId);
        UIEffectPlayer.GetInstance().Stop(RaceEffectId2);
    }

    private void OnButtonClick()
    {
        if (_wasLongPress)
        {
            return;
        }
        HeroSys.GetInstance().RemoveNewHeroList(_HeroId);
        MarkNew(false);
        ItemClickEvent?.Invoke(ItemId);
    }

    private void MarkNew(bool isNew)
    {
        Show("GO_New", isNew);
        UIEffectPlayer.GetInstance().Mark(Controls.GetObject("GO_New"), isNew, _newEffect, ref NewEffectId);
    }

    private void MarkUpgrade(bool isPossible)
    {
        Show("Image_Upgrade", isPossible);
        UIEffectPlayer.GetInstance().Mark(Controls.GetObject("Image_Upgrade"), isPossible, _upgradeEffect, ref UpgradeEffectId);
    }

    /// <summary>Shows or hides a control that not every skin has.</summary>
    private void Show(string name, bool isShown)
    {
        if (Controls.GetObject(name) is var control && control != null)
        {
            control.SetActive(isShown);
        }
    }

    /// <summary>Shows the hero's description after a long press.</summary>
    private void OnButton_InfoClick()
    {
        const float width = 300;
        var description = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(_HeroId)?.HeroDesc ?? 0;
        MessagePanelMgr.GetInstance().ShowTip(
            Text(description), Owner, OffectX: 0, OffsetY: 0.5f, TipPivotX: 0.5f, TipPivotY: 0, FixWidth: width, horizontalFit: FitMode.Unconstrained);
    }
}
