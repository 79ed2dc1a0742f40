using HeroMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>A cell on the screens of the resonance crystal: a hero and a level, or a slot for a hero.</summary>
public sealed class HeroSyncItem : SkinPart
{
    /// <summary>The colour of the level that heroes share through the crystal.</summary>
    public const string LevelColor = "#39FFDC";

    private int _ItemId;

    /// <summary>Raised when the cell is clicked; the argument is its index.</summary>
    public event Action<int>? OnItemClick;

    /// <summary>Shows a hero and a level, or an empty cell if the hero is null.</summary>
    /// <param name="itemId">Index of the cell.</param>
    /// <param name="level">The level to show; 0 for the hero's present level, which the crystal may have raised.</param>
    public void Show(int itemId, HeroData? hero, int level = 0)
    {
        _ItemId = itemId;
        Controls.Get("Image_Hero").SetActive(hero != null);
        Controls.Get("GO_Level").SetActive(hero != null);
        Controls.Get("Image_Empty").SetActive(hero == null);
        if (hero == null)
        {
            return;
        }
        Controls.Get<Image>("Image_Hero").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Large(hero.HeroId);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{(level < 1 ? hero.Level : level)}";
        SetLevelColor(UITools.GetInstance().CreateColorByHex(level < 1 && hero.Sync ? LevelColor : "#FFFFFF"));
    }

    /// <summary>Shows a hero as a card with a level and stars, or an empty cell if the hero is null.</summary>
    /// <param name="itemId">Index of the cell.</param>
    /// <param name="level">The level to show; 0 for the hero's present level, which the crystal may have raised.</param>
    public void ShowByHeroData(int itemId, HeroData? hero, int level = 0)
    {
        Show(itemId, hero, level);
        Controls.Get("Image_Lock").SetActive(false);
        Controls.Get("Image_Back").SetActive(hero != null);
        Controls.Get("Btn_HeroStar").SetActive(hero != null);
        if (hero != null)
        {
            var quality = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)?.Quality ?? 1;
            Controls.Get<Image>("Image_Back").Sprite = Theme.Current!.FindShape("card", $"q{quality}");
            Controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show(hero.Star);
        }
    }

    /// <summary>Shows a slot: its hero, the time until it can be used again, its price or a lock.</summary>
    /// <param name="slot">The slot; null if it isn't unlocked yet.</param>
    /// <param name="price">The price, if this is the next slot that the player can unlock; otherwise null.</param>
    public void ShowBySlotData(int itemId, RESONANCE_SLOT? slot, ResSeatInfo? price)
    {
        ShowByHeroData(itemId, slot == null ? null : HeroSys.GetInstance().GetHeroDataByHeroId(slot.HeroId));
        var secondsUntilFree = slot == null ? 0 : SysMgr.GetInstance().SecondsUntil(slot.Cd);
        Controls.Get("Image_Lock").SetActive(slot == null && price == null);
        Controls.Get("Image_Add").SetActive(slot != null && secondsUntilFree <= 0);
        Controls.Get("GO_Frozen").SetActive(secondsUntilFree > 0);
        Controls.Get("Image_Unlock").SetActive(price != null);
        if (secondsUntilFree > 0)
        {
            Controls.Get("Text_FrozenTime").GetOrAddComponent<TimeTextCtrl>().ShowTime(secondsUntilFree, aType: TimeTextType.TwoTime);
        }
        if (price != null)
        {
            Controls.Get<Label>("Text_UnlockPrice").Text = price.ResNum == 0 ? Text(SharedTexts.Free) : UITools.GetInstance().ShowNumber((uint)price.ResNum);
            Controls.Get("Image_Res").SetActive(price.ResNum > 0);
            Controls.Get<Image>("Image_Res").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small((ResourceType)price.ResType);
        }
    }

    /// <summary>Shows an unlocked slot without a hero.</summary>
    public void ShowEmpteSlot(int itemId) => ShowBySlotData(itemId, new RESONANCE_SLOT(), null);

    public void SetLevelColor(Color color) => Controls.Get<Label>("Text_Lv").Color = color;

    protected override void Created()
    {
        GetComponent<Button>()!.Clicked.Add(() => OnItemClick?.Invoke(_ItemId));
        if (Controls.GetObject("Text_FrozenTime") is var time && time != null)
        {
            time.GetOrAddComponent<TimeTextCtrl>().TimeOverEvent += () =>
            {
                if (Controls.Get("GO_Frozen").ActiveSelf) // the cell may show another slot by now
                {
                    ShowEmpteSlot(_ItemId);
                }
            };
        }
    }
}
