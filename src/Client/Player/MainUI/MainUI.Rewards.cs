using ItemMsg;
using Vantor.Net.Msg;
using Vantor.Sys.SysMessage;
using Vantor.UI.CommonDialogBox;

namespace Vantor.UI.Main;

/// <summary>Reward boxes that the player has used open one after the other, behind what else he has just gained.</summary>
public sealed partial class MainUI
{
    private readonly Queue<RewardBoxData> _rewardBoxes = new();

    private void RegisterSysMsg_Rewards()
    {
        Hear(SysMessageTypes.SMT_Item_UseRet, On_SMT_ItemUseRetCallback);
        Hear(SysMessageTypes.SMT_Guide_ClosePanel, On_SMT_Guide_ClosePanel);
    }

    private void On_SMT_ItemUseRetCallback(int Result, object? aData)
    {
        if (Result == 0 && aData is MSG_RESP_USE_ITEM reply && (EM_SuperType)reply.SuperType == EM_SuperType.E_PlunderArenaAward_Shop)
        {
            _rewardBoxes.Enqueue(new((int)reply.UseItemId, reply.ItemData, reply.ResourceData));
        }
    }

    private void On_SMT_Guide_ClosePanel(int Result, object? aData)
    {
        if ((aData as string == typeof(RewardInfo).FullName || aData as string == typeof(RewardBoxOpenTip).FullName) && _rewardBoxes.TryDequeue(out var box))
        {
            UIMgr.instance.OpenPanel<RewardBoxOpenTip>().Init(box.itemId, box.itemList, box.resList);
        }
    }
}
