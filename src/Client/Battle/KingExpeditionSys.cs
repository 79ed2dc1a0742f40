using DuplicateMsg;
using Vantor.Net;
using Vantor.Net.Msg;
using Vantor.Sys.SysMessage;

namespace Vantor.Sys.KingExpedition;

/// <summary>How far the player is in the king's expedition.</summary>
public sealed class KingExpeditionSys : Sys_Singleton<KingExpeditionSys>, ISubSys
{
    private KING_EXPEDITION_INFO? KingData;

    /// <summary>Null until the server has told it.</summary>
    public KING_EXPEDITION_INFO? GetKingExpeditionData() => KingData;

    /// <summary>The last stage that was won, or 0.</summary>
    public int GetCurStage() => KingData?.CurStageId ?? 0;

    public void RequestKingExpeditionInfo() => NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_KING_EXPEDITION_INFO());

    public void RegisterMessageCallback() =>
        NetManager.GetInstance().RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_KING_EXPEDITION_INFO), ON_MSG_RESP_KING_EXPEDITION_INFO);

    public void Clear() => KingData = null;

    private void ON_MSG_RESP_KING_EXPEDITION_INFO(MsgHead head)
    {
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_KING_EXPEDITION_INFO.Parser);
        if (reply.RetCode == 0 && reply.Data != null)
        {
            KingData = reply.Data;
            SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_KingExpedtion_Info, 0, KingData);
        }
    }
}
