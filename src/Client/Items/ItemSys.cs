using Google.Protobuf.Collections;
using ItemMsg;
using Vantor.Net;
using Vantor.Net.Msg;
using Vantor.Sys.SysMessage;

namespace Vantor.Sys.Item;

/// <summary>The player's bag: how many he has of each item.</summary>
public sealed class ItemSys : Sys_Singleton<ItemSys>, ISubSys
{
    private RepeatedField<ITEM_INFO>? ItemDataList;

    /// <summary>Null until the server has told it.</summary>
    public IList<ITEM_INFO>? GetItemDataList() => ItemDataList;

    public int GetItemCount(int ItemId) => (int)(Find(ItemId)?.Count ?? 0);

    public void RegisterMessageCallback()
    {
        var net = NetManager.GetInstance();
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_GET_ITEM), ON_MSG_RESP_GET_ITEM);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_ADD_ITEM), ON_MSG_NOTICE_ADD_ITEM);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_REMOVE_ITEM), ON_MSG_NOTICE_REMOVE_ITEM);
    }

    public void Clear() => ItemDataList = null;

    private ITEM_INFO? Find(int itemId) => ItemDataList?.FirstOrDefault(item => item.ItemId == itemId);

    private void ON_MSG_RESP_GET_ITEM(MsgHead head)
    {
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_GET_ITEM.Parser);
        if (reply.RetCode == 0)
        {
            ItemDataList = reply.Data;
        }
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Item_ReceiveList, reply.RetCode, null);
    }

    private void ON_MSG_NOTICE_ADD_ITEM(MsgHead head)
    {
        foreach (var gain in NetManager.ParseProtobuf(head, MSG_NOTICE_ADD_ITEM.Parser).Data)
        {
            if (Find((int)gain.ItemId) is { } held)
            {
                held.Count += gain.Count;
            }
            else
            {
                ItemDataList?.Add(gain);
            }
        }
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Item_RefreshItemList, 0, null);
    }

    private void ON_MSG_NOTICE_REMOVE_ITEM(MsgHead head)
    {
        var notice = NetManager.ParseProtobuf(head, MSG_NOTICE_REMOVE_ITEM.Parser);
        foreach (var loss in notice.Data)
        {
            if (Find((int)loss.ItemId) is not { } held)
            {
                continue;
            }
            held.Count -= Math.Min(held.Count, loss.Count);
            if (held.Count == 0)
            {
                ItemDataList!.Remove(held);
            }
        }
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Item_RefreshItemList, 0, notice);
    }
}
