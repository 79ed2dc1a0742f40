/*
 * Fills a page with sample data for item cells, cost buttons, progress, times, numbers, a reward
 * box, a chat text and a long list. Fill calls a method for each larger group, and these find
 * their controls by name, so the names in the skin have to match. Sample items and the quest are
 * taken from the game's tables. ShowCosts also overwrites resources of the player in PlayerSys,
 * which outlasts the page.
 */
using ItemMsg;
using QuestMsg;
using Vantor.Data.Scheme.Mgr;
using Vantor.Engine;
using Vantor.Net.Msg;
using Vantor.Sys.Player;
using Vantor.UI;
using Vantor.UI.Compents;
using static Vantor.UI.Compents.UpdateButton_ItemType;

namespace Vantor.Samples;

/// <summary>The gallery's page with small controls in their states, and with a list of 10,000 rows.</summary>
internal static class GalleryParts
{
    private const int _gold = (int)ResourceType.RT_Gold;
    private const int _crystal = (int)ResourceType.RT_Crystal;
    private const int _gem = (int)ResourceType.RT_Gem;
    private const int _sampleSeconds = 93_784; // 1 day, 2 hours, 3 minutes and 4 seconds

    /// <summary>
    /// The position of a number selects its label, GO_Number0 to GO_Number3, so a further number
    /// needs a further label. The last one is the largest value of uint.
    /// </summary>
    private static readonly uint[] _numbers = [99_999, 123_450, 1_234_567, 4_294_967_295];

    public static void Fill(ControlIndex controls)
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr()._ItemInfoList._List.Values.ToList();
        // Uses the first item of the table if none has the wanted quality, so the cells can be
        // filled as long as the table isn't empty.
        ShowItems(controls, quality => items.Find(item => item.Quality == quality)?.Id ?? items[0].Id);
        ShowCosts(controls);
        ShowTimes(controls);
        // First throws if no quest has exactly two rewards.
        var quest = SchemeMgr.singleton.GetQuestInfoMgr()._QuestInfoList._List.Values.First(static quest => quest.Reward.Count == 2);
        controls.Get<RewardBoxItem>("GO_Box").InitRewardItem(new QUEST_INFO { Id = quest.Id, Step = 1 }, id: 2); // id selects the picture of the box
        // The name and the picture are tags that the text has to interpret. Only the last part
        // stands for a player's words and is escaped, or its size tag would take effect.
        controls.Get<LinkImageText>("Text_Chat").Text =
            $"{LinkImageText.GetLinkRichText("[Mira]", "Mira", "#62D7F5")} sends {LinkImageText.GetImgRichText("Gift", 26)} and says: " +
            Label.Escape("<size=90>what players type</size> stays as it is typed.");
        ShowRows(controls, items.ConvertAll(static item => item.Id));
    }

    private static void ShowItems(ControlIndex controls, Func<int, int> findByQuality)
    {
        for (var quality = 1; quality <= 6; quality++)
        {
            // The quality doubles as the amount, except for quality 6, which shows how a cell
            // copes with a large number.
            GetFilledCell($"GO_Quality{quality}").InitItem(quality, findByQuality(quality), quality == 6 ? 150_000 : quality);
        }
        GetFilledCell("GO_Resource").InitItem(0, -_gold, 12_500); // a negative id stands for a resource
        GetFilledCell("GO_Got").SetGotFlag(true); // greys the cell out, and marks it as received
        GetFilledCell("GO_Employed").SetEmploy(true); // looks like SetGotFlag
        GetFilledCell("GO_Locked").SetLock(true);
        GetFilledCell("GO_Grey").SetItemGray();
        GetFilledCell("GO_Chosen").SetSelected(true);

        // Puts five pieces of an item of quality 3 into the cell, so that the states set above
        // apply to a filled cell. For the qualities and the resource, the caller's own InitItem
        // then replaces this content.
        GoodsItem GetFilledCell(string name)
        {
            var cell = controls.Get(name).GetOrAddComponent<GoodsItem>();
            cell.InitItem(0, new ITEM_INFO { ItemId = (uint)findByQuality(3), Count = 5 });
            return cell;
        }
    }

    private static void ShowCosts(ControlIndex controls)
    {
        // Fixed amounts decide which costs can be met: Btn_Enough asks for 1,200 gold and 150
        // crystal, which is covered, while Btn_Lacking asks for 3,000 crystal and Btn_Ways for
        // 80,000 gold.
        var resources = PlayerSys.GetInstance().GetPlayerResource();
        (resources.Gold, resources.Crystal, resources.Gemstone) = (50_000, 200, 5);
        SetCosts("Btn_Enough", (_gold, 1200), (_crystal, 150));
        SetCosts("Btn_Lacking", (_gold, 1200), (_crystal, 3000));
        SetCosts("Btn_Gems", (_gem, 500));
        SetCosts("Btn_Ways", (_gold, 80_000)).SetGemstoneMode(true); // stays bright, and a click shows how to get what is missing
        controls.Get<UpgradeProcess>("GO_Upgrade").Show(MaxTime: 3600, CurTime: 1500);
        controls.Get<UpgradeProcess3>("GO_Count").Show(MaxValue: 10, CurValue: 3);

        UpgradeButton SetCosts(string name, params (int Type, int Count)[] costs)
        {
            var button = controls.Get<UpgradeButton>(name);
            for (var i = 0; i < 3; i++)
            {
                var (type, count) = i < costs.Length ? costs[i] : default;
                button.SetCondtion(i, Type: Resource, type, count); // a count of 0 hides the line
            }
            return button;
        }
    }

    private static void ShowTimes(ControlIndex controls)
    {
        foreach (var kind in (ReadOnlySpan<TimeTextType>)[TimeTextType.FullTime, TimeTextType.FullTime_Days, TimeTextType.DayAndHourType, TimeTextType.TwoTime, TimeTextType.Second])
        {
            // The label is found by the numeric value of the kind, so the order of the list above
            // doesn't matter, but renumbering the enum would break the names.
            GetLabel($"GO_Time{(int)kind}").AddComponent<TimeTextCtrl>().ShowTime(_sampleSeconds, aType: kind);
        }
        for (var i = 0; i < _numbers.Length; i++)
        {
            GetLabel($"GO_Number{i}").Text = UITools.GetInstance().ShowNumber(_numbers[i]);
        }

        Label GetLabel(string name) => controls.Get<Label>(name);
    }

    private static void ShowRows(ControlIndex controls, List<int> items)
    {
        var list = controls.Get<InfiniteScrollView2>("Content");
        var template = LoadTemplate("GalleryRow");
        // Shared by both handlers below: the one for tabs sets it before it calls Init, and the
        // one for rows reads it whenever a row is shown.
        var step = 1;
        list._OnItemShow += (cell, index) =>
        {
            // With a step of 2, index 3 shows item 6 and the text "7 of 10,000". The remainder
            // starts again at the first item when there are more rows than items.
            var item = items[index * step % items.Count];
            var row = cell.GetComponent<ControlIndex>()!;
            SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(item, out var name, out _);
            row.Get<Label>("Text_Name").Text = name;
            row.Get<Label>("Text_Place").Text = $"{(index * step) + 1:N0} of 10,000";
            row.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(index, item, index + 1);
        };
        var tabs = controls.Get("GO_Tabs").GetOrAddComponent<TabCtrl>();
        tabs.ItemSelectEvent += (_, selected, tab) =>
        {
            if (selected)
            {
                step = tab == 1 ? 2 : 1; // the second tab shows only every other row
                // With a step of 2, 5,000 rows span the whole list: the last index, 4,999, shows
                // place 9,999. Tabs after the second get just three rows.
                list.Init(tab switch { 0 => 10_000, 1 => 5000, _ => 3 }, template);
            }
        };
        tabs.InitTab("Tab");
        // The list is filled only by the handler above, so that has to be attached before the
        // first tab is selected.
        tabs.SetSelectedTab(0);
    }

    private static SceneObject LoadTemplate(string name) =>
        ABManager.AssetBundleLoader.GetInstance().SyncLoadAsset<SceneObject>(Gallery.Bundle, name + ".prefab")!;
}
