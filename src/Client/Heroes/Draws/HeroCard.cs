using Vantor.Controller.Sound;
using Vantor.UI.UIEffect;

namespace Vantor.UI.HeroCard;

/// <summary>
/// The large card that turns over and shows a drawn hero or item. Reports its progress through the <see cref="HeroCardAnimatonEventImplement2"/> on the
/// same object.
/// </summary>
public sealed partial class HeroCard : SkinPart
{
    private const int _turnSound = 1031;
    private const int _heroTurnSound = 1032;

    /// <summary>The effect for an item of quality 1. The effects for higher qualities have the next ids.</summary>
    private const int _itemEffect = 10010;
    private const int _heroEffect = 30000;

    /// <summary>Seconds for which an item is shown before the next card comes.</summary>
    private const float _itemSeconds = 0.9f;
    private const float _heroSeconds = 2.2f;

    private DrawnCard _card = null!;
    private float _secondsLeft;

    /// <summary>Whether the card has finished turning over.</summary>
    private bool _hasTurned;

    private bool IsHero => _card.HeroId > 0;

    private HeroCardAnimatonEventImplement2 Events => Owner.GetOrAddComponent<HeroCardAnimatonEventImplement2>();

    public void Show(DrawnCard card)
    {
        _card = card;
        _secondsLeft = IsHero ? _heroSeconds : _itemSeconds;
        _hasTurned = false;
        SetFace(isUp: false);
        Fill(card);
        var turning = Controls.Get("GO_Turn").Transform;
        Tween.KillAll(turning);
        turning.LocalScale = new Vector3(0.5f, 0.5f, 1);
        new Sequence() // the card grows, then turns over: it becomes narrow, and wide again
            .Append(turning.TweenScale(1, 0.2f).SetEase(Ease.OutBack))
            .Append(turning.TweenScale(axis: 0, 0, 0.14f).SetEase(Ease.InQuad).OnComplete(Open))
            .Append(turning.TweenScale(axis: 0, 1, 0.22f).SetEase(Ease.OutBack))
            .OnComplete(() => _hasTurned = true)
            .SetTarget(turning);
    }

    /// <summary>Shows the face of the card.</summary>
    public void SetCardType() => SetFace(isUp: true);

    /// <summary>Shows the number of drawn items, such as "X3". On the card of a hero, the label contains the race instead.</summary>
    public void ShowNum(string count) => Controls.Get<Label>("Text_Item_Num").Text = count;

    protected override void Frame()
    {
        if (_hasTurned && _secondsLeft > 0)
        {
            _secondsLeft -= Time.Delta;
            if (_secondsLeft <= 0)
            {
                Events.showUI(); // the next card can follow
            }
        }
    }

    private void SetFace(bool isUp)
    {
        Controls.Get("GO_Back").SetActive(!isUp);
        Controls.Get("GO_Face").SetActive(isUp);
        Controls.Get("Image_Light").SetActive(isUp);
    }

    private void Fill(DrawnCard card)
    {
        var icons = UIResourcesMgr.GetInstance();
        var hero = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(card.HeroId);
        var quality = hero?.Quality ?? card.Item.Quality;
        Controls.Get<Image>("Image_Quality").Sprite = Theme.Current!.FindShape(hero == null ? "drawn-item" : "drawn-hero", $"q{quality}");
        Controls.Get<Image>("Image_Light").Sprite = Theme.Current.FindShape("light", $"q{quality}");
        Controls.Get<Image>("Image_Icon").Sprite = hero == null ? icons.GetItemIcon(card.Item.Icon) : icons.GetHeroIcon_Large(hero.Id);
        Controls.Get<Label>("Text_ItemName").Text = hero == null ? SchemeMgr.singleton.GetItemInfoMgr().GetItemName(card.Item) : Text(hero.NameId);
        ShowNum(hero == null ? $"X{card.Count}" : GetRaceText(hero.Race));
        Controls.Get("Image_Race").SetActive(hero != null);
        Controls.Get<Image>("Image_Race").Sprite = icons.GetHeroRaceIcon(hero?.Race ?? 0);
        Controls.Get("Text_New").SetActive(card.IsNew);
    }

    /// <summary>Shows the face when the card has turned halfway, with its effect and sound.</summary>
    private void Open()
    {
        SetCardType();
        UIEffectPlayer.GetInstance().PlayUIEffect(Owner, IsHero ? _heroEffect : _itemEffect + _card.Item.Quality - 1);
        SoundController.singleton.PlaySound(IsHero ? _heroTurnSound : _turnSound, source: null);
        if (!IsHero && _card.Count > 1)
        {
            CountUp(_card.Count);
        }
    }

    private void CountUp(int count)
    {
        const float seconds = 0.5f;
        Tween.To(() => 1f, CountTo, count, seconds).SetTarget(Controls.Get("GO_Turn").Transform);

        void CountTo(float value)
        {
            Events.SetCount((int)value - 1);
            Events._CountAdd(); // adds 1 and raises OnCoundAdd, whose handler shows the number
        }
    }
}
