using Vantor.Tools;
using Vantor.UI.Item;

namespace Vantor.UI.Main;

/// <content>The part of the bar that handles clicks. Gems lead to the mall, items open their panel, and all others show an explanation.</content>
public sealed partial class PlayerResourcesPanel
{
    private double LastClickCrystalTime;
    private int ClickCrystalCount;

    /// <summary>Shows a text that explains a resource, below a control.</summary>
    public void ShowResTip(ResourceType type, SceneObject anchor)
    {
        const int friendshipPointsText = 93502;
        const int cardsText = 116385;
        const int firstResourceText = 116060;
        var text = type switch
        {
            ResourceType.RT_FriendshipPoint => friendshipPointsText,
            ResourceType.RT_None => cardsText, // the slot shows cards of a building or fragments of a hero, which aren't a resource
            _ => firstResourceText + (int)type,
        };
        MessagePanelMgr.GetInstance().ShowTip(
            Text(text), anchor, OffectX: 0, OffsetY: -0.5f, TipPivotX: 0.5f, TipPivotY: 1,
            FixWidth: type == ResourceType.RT_FriendshipPoint ? 270 : 300, FixHeight: 400, horizontalFit: FitMode.Unconstrained);
    }

    private void OnClick(ResourceSlot slot)
    {
        if (slot == _gem)
        {
            Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.GemPacks);
        }
        else if (slot.Resource is { ItemId: > 0, IsCardsOrFragments: false })
        {
            UIMgr.instance.OpenPanel<ItemShowPanel>().ShowItem(slot.Resource.ItemId, num: 0); // 0: without a number
        }
        else
        {
            ShowResTip(slot.Resource.Type, slot == _exp ? slot.Button : slot.Icon.Owner);
        }
        if (slot == _crystal)
        {
            OnCrystalClick();
        }
    }

    /// <summary>
    /// Handles a click on the crystals. In debug mode, opens the commands for testers. After eight quick clicks, the game downloads test updates at its
    /// next start.
    /// </summary>
    private void OnCrystalClick()
    {
        const int clicksForTestUpdates = 8;
        if (VersionManager.IsDebug)
        {
            UIMgr.instance.OpenPanel<GMCommandPanel>();
        }
        var isQuickClick = Time.Now - LastClickCrystalTime <= 1; // within a second after the last click
        ClickCrystalCount = isQuickClick ? ClickCrystalCount + 1 : 1;
        LastClickCrystalTime = Time.Now;
        if (ClickCrystalCount >= clicksForTestUpdates)
        {
            UserDataManager.GetInstance().SetGlobleInt("HotFix_Test", 1);
        }
    }
}
