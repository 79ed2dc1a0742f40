using ItemMsg;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.KingExpedition;

namespace Vantor.UI.Item;

/// <content>The part that describes the selected item.</content>
public sealed partial class ItemViewPanel
{
    /// <summary>
    /// The resources that one piece of the selected item brings. The key is the type of the resource, or <see cref="HeroLevels.StarDust"/>.
    /// </summary>
    private readonly List<(int Key, int Amount)> singleCountList = [];

    /// <summary>The id of the selected item, and how many of it the selected cell holds.</summary>
    private ITEM_INFO curItemInfo = new();

    /// <summary>The selected item's row in the design table. content/data/Numbers.md lists the meanings of value1 to value6.</summary>
    private ItemInfo _info = new();
    private GoodsItem _picture = null!;

    private EM_SuperType Kind => (EM_SuperType)_info.SuperType;

    private void InitDetail() => _picture = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();

    private void ShowGoodsInfo(ITEM_INFO item)
    {
        curItemInfo = item;
        _ShowItemId = item.ItemId;
        _info = SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)item.ItemId)!;
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(_info.Id, out var name, out var description);
        _picture.InitItem(index: 0, _info.Id, Num: 0);
        Controls.Get<Label>("Text_GoodsName").Text = name;
        Controls.Get<Label>("Text_GoodDesc").Text = description;
        Controls.Get<Label>("Text_GoodsNum").Text = Text(SharedTexts.Count) + CountText();
        ShowResources();
        ShowFunctions();
    }

    /// <summary>Returns the number of items in the selected cell. For echo stones, adds how many are used at once: "3/10".</summary>
    private string CountText()
    {
        if (Kind != EM_SuperType.E_HeroSoulStone)
        {
            return curItemInfo.Count.ToString();
        }
        var usedAtOnce = _info.value2;
        var held = curItemInfo.Count < usedAtOnce ? curItemInfo.Count.ToString().InRed() : curItemInfo.Count.ToString();
        return $"{held}/{usedAtOnce}";
    }

    /// <summary>Shows what the player can do with the item.</summary>
    private void ShowFunctions()
    {
        Controls.Get("Go_FuncArea").SetActive(Kind is not (EM_SuperType.E_None or EM_SuperType.E_CardShard or EM_SuperType.E_Shard or EM_SuperType.E_Speedup));
        Controls.Get("GO_Amount").SetActive(Kind is not (EM_SuperType.E_Treasure or EM_SuperType.E_CardObjects or EM_SuperType.E_HeroRunes
            or EM_SuperType.E_GiftPack or EM_SuperType.E_PlunderArenaAward_Shop));
        Controls.Get("Btn_UseAll").SetActive(Kind == EM_SuperType.E_PlunderArenaAward_Shop && curItemInfo.Count > 1);
        Controls.Get("Btn_UseAll").SetCaption(Text(_openAllText, curItemInfo.Count.ToString()));
        Controls.Get("Btn_Sell").SetActive(Kind == EM_SuperType.E_SellItem);
        Controls.Get("Btn_Used").SetActive(Kind != EM_SuperType.E_SellItem);
        Controls.Get("Btn_Used").SetCaption(Text(Kind == EM_SuperType.E_Treasure ? SharedTexts.Go : SharedTexts.Use));
        SetAmount(Step); // the smallest number of these items that can be used
        ShowResourceAmounts(Step); // SetAmount doesn't do this if the number was already in the input field
        UpdateUseButton();
    }

    private void UpdateUseButton()
    {
        Controls.Get<Image>("Btn_Used").SetGrey(isUsedBtnClick || !isCanUsed); // isUsedBtnClick: the button is locked for a second after a click
    }

    private void ShowResources()
    {
        singleCountList.Clear();
        if (Kind == EM_SuperType.E_Res)
        {
            singleCountList.Add((_info.value1, _info.value2)); // the type of the resource, and its amount
        }
        if (Kind == EM_SuperType.E_HangItem)
        {
            // The item gives a resource: value5 is its type, and the amount is what the player otherwise earns in value1 seconds.
            // value6 is the type of a second resource, which is only shown, not given.
            foreach (var key in new[] { _info.value5, _info.value6 }.Where(static key => key > 0).Distinct())
            {
                singleCountList.Add((key, GetSingleCount(key, minutes: _info.value1 / 60)));
            }
        }
        // GO_SuperType15 is named after items of type 15, which give at once what the player otherwise earns in some hours.
        Controls.Get("GO_SuperType15").SetActive(singleCountList.Count > 0);
        var rows = (ReadOnlySpan<string>)["Row1", "Row2"];
        for (var i = 0; i < rows.Length; i++)
        {
            var row = Controls.Get(rows[i]);
            row.SetActive(i < singleCountList.Count);
            if (i < singleCountList.Count)
            {
                row.GetOrAddComponent<SuperType15Item>().InitItem(singleCountList[i].Key, singleCountList[i].Amount);
            }
        }
    }

    private void ShowResourceAmounts(uint itemCount)
    {
        for (var i = 0; i < singleCountList.Count; i++)
        {
            var amount = Math.Min((ulong)itemCount * (uint)singleCountList[i].Amount, int.MaxValue); // the server gives no more at once
            Controls.Get<SuperType15Item>($"Row{i + 1}").SetNumText(UITools.GetInstance().ShowNumber(amount));
        }
    }

    /// <summary>Returns how much of a resource the player gains in some minutes.</summary>
    private static int GetSingleCount(int key, int minutes)
    {
        var stages = SchemeMgr.singleton.GetExpStageInfoMgr();
        var stage = KingExpeditionSys.GetInstance().GetCurStage() is > 0 and var reached ? reached : stages.GetFirstStageId(ChapterId: 1);
        return key switch
        {
            HeroLevels.StarDust => minutes / 60 * (stages.GetStageOrPrevious(stage)?.Value2 ?? 0), // star dust per hour
            (int)ResourceType.RT_Exp => minutes * (stages.GetStageOrPrevious(stage)?.Exp ?? 0), // experience per minute
            _ => minutes / 60 * ResourceBuildingSys.GetInstance().GetProductivityHour((ResourceType)key),
        };
    }
}
