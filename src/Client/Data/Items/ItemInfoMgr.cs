namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of items.</summary>
public sealed class ItemInfoMgr
{
    private const int _tierText = 119; // "Tier {0}": the arena tier of a reward box

    // An id below 1 is a currency. The numbers of its texts are these values minus the id.
    private const int _currencyNameText = 101_000;
    private const int _currencyDescriptionText = 116_060;

    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public ItemInfoList _ItemInfoList = SchemeTable.CreateEmpty<ItemInfoList>();

    private AcquisitionModeInfoList? _AcquisitionModeInfoList;

    public ItemInfo? GetItemInfo(int Id) => _ItemInfoList._List.GetValueOrDefault(Id);

    public HeroFragment? GetHeroFragment(int HeroId) => _ItemInfoList.HeroFragmentInfoList.GetValueOrDefault(HeroId);

    public HeroCard? GetHeroCard(int HeroId) => _ItemInfoList.HeroCardList.GetValueOrDefault(HeroId);

    /// <summary>Returns the id of the hero whose card this item is, or -1.</summary>
    public int GetHeroIdBytHeroCardId(int ItemId) => KeyOf(_ItemInfoList.HeroCardList, card => card.ItemId == ItemId);

    /// <summary>Returns the id of the hero whose fragment this item is, or -1.</summary>
    public int GetHeroIdBytFragId(int ItemId) => KeyOf(_ItemInfoList.HeroFragmentInfoList, fragment => fragment.ItemId == ItemId);

    /// <summary>Returns the ways in which a player can get an item, or null.</summary>
    public AcquisitionModeInfo? GetAcquisitionModeInfo(int ItemId) =>
        (_AcquisitionModeInfoList ??= SchemeTable.Find<AcquisitionModeInfoList>())?._List.GetValueOrDefault(ItemId);

    /// <summary>Returns the name of an item. For an item that brings some hours of production, the name contains the hours.</summary>
    public string GetItemName(ItemInfo info)
    {
        var name = Text(info.NameId);
        return (EM_SuperType)info.SuperType == EM_SuperType.E_HangItem ? Fill(name, info.value1 / SysMgr.SecondsAnHour) : name;
    }

    /// <summary>Returns the text on an item's cell: an amount, a time or a tier; empty for most items.</summary>
    /// <remarks>What the values of an item (<c>value1</c> and so on) mean depends on its kind.</remarks>
    public string GetItemUserNum(ItemInfo? info) => (EM_SuperType?)info?.SuperType switch
    {
        EM_SuperType.E_Res => info!.value2.ToString(),
        EM_SuperType.E_Speedup or EM_SuperType.E_HangItem => UITools.GetInstance().FormateTime2(info!.value1, isRetainTopTwo: false),
        EM_SuperType.E_BuildQueue => $"{info!.value1}d",
        EM_SuperType.E_SellItem when info!.value5 >= 1 => $"{info.value5}d",
        EM_SuperType.E_PlunderArenaAward_Shop when SchemeMgr.singleton.GetGiftInfoMgr().GetGiftInfo(info!.Id) is { } gift =>
            Fill(Text(_tierText), gift.ArenaLv),
        _ => "",
    };

    /// <summary>Returns the name and the description of an item or a currency. Both are empty for an unknown item.</summary>
    /// <param name="ItemId">Id of the item; 0 or less for a currency.</param>
    /// <param name="User2">Whether to return the longer description.</param>
    public void GetItemDesc(int ItemId, out string ItemName, out string ItemDesc, bool User2 = false)
    {
        ItemName = "";
        ItemDesc = "";
        if (ItemId < 1)
        {
            ItemName = Text(_currencyNameText - ItemId);
            ItemDesc = Text(_currencyDescriptionText - ItemId);
            return;
        }
        if (GetItemInfo(ItemId) is not { } info)
        {
            Log.Error($"ItemId:{ItemId}不存在."); // "doesn't exist"
            return;
        }
        ItemName = GetItemName(info);
        var text = Text(User2 ? info.Explain2ID : info.ExplainID);
        // Some texts contain a number, such as the level that a box needs.
        ItemDesc = (EM_SuperType)info.SuperType switch
        {
            EM_SuperType.E_Box when info.value4 >= 1 => Fill(text, info.value4),
            EM_SuperType.E_Card or EM_SuperType.E_CardShard => Fill(text, info.value4),
            EM_SuperType.E_HangItem => Fill(text, info.value1 / SysMgr.SecondsAnHour),
            EM_SuperType.E_SellItem when info.value6 >= 1 => Fill(text, info.value6),
            _ => text,
        };
    }

    private static string Fill(string text, int number) => text.Replace("{0}", number.ToString());

    private static int KeyOf<T>(Dictionary<int, T> items, Func<T, bool> matches)
    {
        foreach (var (hero, item) in items)
        {
            if (matches(item))
            {
                return hero;
            }
        }
        return -1;
    }
}
