using ItemMsg;
using Vantor.UI.Item;

namespace Vantor.UI.Main;

/// <summary>The way into the bag. Reward boxes that were used there open one after the other, behind what else has just been gained.</summary>
public sealed partial class MainUI
{
    private readonly Queue<RewardBoxData> _rewardBoxes = new();

    /// <summary>The red dot has done its duty once the player looks.</summary>
    private void OpenBag()
    {
        UIMgr.instance.OpenPanel<ItemViewPanel>().RequestItemData(0);
        Controls.Get("Image_Item_Flag").SetActive(false);
    }

    private void RegisterSysMsg_Items()
    {
        this.Hear(SysMessageTypes.SMT_Item_UseRet, On_SMT_ItemUseRetCallback);
        this.Hear(SysMessageTypes.SMT_Guide_ClosePanel, On_SMT_Guide_ClosePanel);
    }

    private void On_SMT_ItemUseRetCallback(int Result, object? aData)
    {
        if (Result == 0 && aData is MSG_RESP_USE_ITEM reply && (EM_SuperType)reply.SuperType == EM_SuperType.E_PlunderArenaAward_Shop)
        {
            _rewardBoxes.Enqueue(new((int)reply.UseItemId, reply.ItemData, reply.ResourceData));
            if (!UIMgr.instance.PanelOpened<RewardInfo>() && !UIMgr.instance.PanelOpened<RewardBoxOpenTip>())
            {
                OpenRewardBox();
            }
        }
    }

    private void On_SMT_Guide_ClosePanel(int Result, object? aData)
    {
        if (aData as string == typeof(RewardInfo).FullName || aData as string == typeof(RewardBoxOpenTip).FullName)
        {
            OpenRewardBox();
        }
    }

    private void OpenRewardBox()
    {
        if (_rewardBoxes.TryDequeue(out var box))
        {
            UIMgr.instance.OpenPanel<RewardBoxOpenTip>().Init(box.itemId, box.itemList, box.resList);
        }
    }
}
