using Vantor.Controller.Sound;
using Vantor.UI.UIEffect;

namespace Vantor.UI.HeroCard;

/// <summary>The large card that turns over and shows what has been drawn, in the light of its quality.</summary>
public sealed class HeroCard : SkinPart
{
    private const int _turned = 1031;
    private const int _heroTurned = 1032;
    private const int _itemEffect = 10010;
    private const int _heroEffect = 30000;

    /// <summary>The card has turned, and what it shows can be seen.</summary>
    public bool IsOpen { get; private set; }

    public void Show(DrawnCard card)
    {
        IsOpen = false;
        SetFace(isSeen: false);
        Fill(card);
        var turning = Controls.Get("GO_Turn").Transform;
        Tween.KillAll(turning);
        turning.LocalScale = new Vector3(0.5f, 0.5f, 1);
        new Sequence()
            .Append(turning.TweenScale(1, 0.2f).SetEase(Ease.OutBack))
            .Append(turning.TweenScale(0, 0, 0.14f).SetEase(Ease.InQuad).OnComplete(() => Open(card)))
            .Append(turning.TweenScale(0, 1, 0.22f).SetEase(Ease.OutBack))
            .OnComplete(() => IsOpen = true)
            .SetTarget(turning);
    }

    private void SetFace(bool isSeen)
    {
        Controls.Get("GO_Back").SetActive(!isSeen);
        Controls.Get("GO_Face").SetActive(isSeen);
        Controls.Get("Image_Light").SetActive(isSeen);
    }

    private void Fill(DrawnCard card)
    {
        var texts = GameStringMgr.GetInstance();
        var icons = UIResourcesMgr.GetInstance();
        var hero = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(card.HeroId);
        var quality = hero?.Quality ?? card.Item.Quality;
        Controls.Get<Image>("Image_Quality").Sprite = Theme.Current!.FindShape(hero == null ? "drawn-item" : "drawn-hero", $"q{quality}");
        Controls.Get<Image>("Image_Light").Sprite = Theme.Current.FindShape("light", $"q{quality}");
        Controls.Get<Image>("Image_Icon").Sprite = hero == null ? icons.GetItemIcon(card.Item.Icon) : icons.GetHeroIcon_Large(hero.Id);
        Controls.Get<Label>("Text_ItemName").Text = hero == null ? SchemeMgr.singleton.GetItemInfoMgr().GetItemName(card.Item) : Text(hero.NameId);
        Controls.Get<Label>("Text_Item_Num").Text = hero == null ? $"x{card.Count}" : GetRaceText(hero.Race);
        Controls.Get("Image_Race").SetActive(hero != null);
        Controls.Get<Image>("Image_Race").Sprite = icons.GetHeroRaceIcon(hero?.Race ?? 0);
        Controls.Get("Text_New").SetActive(card.IsNew);
    }

    private void Open(DrawnCard card)
    {
        SetFace(isSeen: true);
        var isHero = card.HeroId > 0;
        UIEffectPlayer.GetInstance().PlayUIEffect(Owner, isHero ? _heroEffect : _itemEffect + card.Item.Quality - 1);
        SoundController.singleton.PlaySound(isHero ? _heroTurned : _turned, (SceneObject?)null);
        if (!isHero && card.Count > 1)
        {
            CountUp(card.Count);
        }
    }

    private void CountUp(int count)
    {
        const float seconds = 0.5f;
        var amount = Controls.Get<Label>("Text_Item_Num");
        var shown = 1f;
        Tween.To(() => shown, value => amount.Text = $"x{(int)(shown = value)}", count, seconds).SetTarget(Controls.Get("GO_Turn").Transform);
    }
}
