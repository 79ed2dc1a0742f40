using ItemMsg;
using RewardBarMsg;

namespace Vantor.UI.Main;

/// <summary>Opens reward boxes one after the other, once the player has closed other rewards.</summary>
public sealed class RewardBoxes : MainCorner
{
    private readonly Queue<RewardBoxData> _rewardBoxCache = new();

    protected override void Created() => RegisterSysMsg_Item();

    private void RegisterSysMsg_Item()
    {
        this.Hear(SysMessageTypes.SMT_Item_UseRet, On_SMT_ItemUseRetCallback);
        this.Hear<string>(SysMessageTypes.SMT_Guide_ClosePanel, On_SMT_Guide_ClosePanel);
        this.Hear<MSG_RESP_REWARD_BAR_GAINS>(SysMessageTypes.SMT_RewardBar_Gains, (boxItemId, contents) => AddBox(new(boxItemId, contents.ItemData, contents.ResourceData)));
    }

    private void On_SMT_ItemUseRetCallback(int Result, object? aData)
    {
        if (Result != 0 || aData is not MSG_RESP_USE_ITEM reply)
        {
            return;
        }
        Log.Info($"MSG_RESP_USE_ITEM  type:{reply.SuperType}, itemId:{reply.UseItemId}");
        if ((EM_SuperType)reply.SuperType == EM_SuperType.E_PlunderArenaAward_Shop) // a reward box from the bag
        {
            AddBox(new((int)reply.UseItemId, reply.ItemData, reply.ResourceData));
        }
    }

    private void AddBox(RewardBoxData box)
    {
        _rewardBoxCache.Enqueue(box);
        if (!UIMgr.instance.PanelOpened<RewardInfo>() && !UIMgr.instance.PanelOpened<RewardBoxOpenTip>())
        {
            OpenRewardBox();
        }
    }

    /// <summary>Called when any panel has closed, not only those of the tutorial.</summary>
    private void On_SMT_Guide_ClosePanel(string panel)
    {
        if (panel == typeof(RewardInfo).FullName || panel == typeof(RewardBoxOpenTip).FullName)
        {
            OpenRewardBox();
        }
    }

    private void OpenRewardBox()
    {
        if (_rewardBoxCache.TryDequeue(out var box))
        {
            UIMgr.instance.OpenPanel<RewardBoxOpenTip>().Init(box.itemId, box.itemList, box.resList);
        }
    }
}
