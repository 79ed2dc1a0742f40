using RewardBarMsg;
using Vantor.Net;
using Vantor.Net.Msg;
using Vantor.Sys;
using Vantor.Sys.SysMessage;

namespace Assets.Scripts.Sys.Arena;

/// <summary>The boxes won in the arenas. One of them can be opening, which takes hours. So far it is only known whether there is something to do.</summary>
public sealed class RewardBarSys : Sys_Singleton<RewardBarSys>, ISubSys
{
    private readonly List<REWARD_BAR_INFO> _rewardBarInfoList = [];

    /// <summary>When the box that is opening has finished; 0 for none.</summary>
    public ulong rewardRefreshTime { get; private set; }

    public bool hasOpeningBox => rewardRefreshTime != 0;

    /// <summary>A box can be opened or emptied.</summary>
    public bool hasReward => (_rewardBarInfoList.Count > 0 && !hasOpeningBox) || _rewardBarInfoList.Exists(static box => box.Status == BAR_STATUS.BsOpened);

    public void LoadRewardBar() => NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_REWARD_BAR_LOAD());

    /// <summary>The server looks at the opening box when it is asked to.</summary>
    public void RefreshRewardBar() => NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_REWARD_BAR_REFRESH());

    public void RegisterMessageCallback()
    {
        var net = NetManager.GetInstance();
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_REWARD_BAR_LOAD), ON_MSG_RESP_REWARD_BAR_LOAD);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_REWARD_BAR_REFRESH), ON_MSG_RESP_REWARD_BAR_REFRESH);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_ADD_REWARD_BAR), head =>
        {
            _rewardBarInfoList.Clear(); // the notice has all boxes
            Put(NetManager.ParseProtobuf(head, MSG_NOTICE_ADD_REWARD_BAR.Parser).Data);
        });
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_UPDATE_REWARD_BAR), head => Put(NetManager.ParseProtobuf(head, MSG_NOTICE_UPDATE_REWARD_BAR.Parser).Data));
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_REMOVE_REWARD_BAR), ON_MSG_NOTICE_REMOVE_REWARD_BAR);
    }

    public void Clear()
    {
        _rewardBarInfoList.Clear();
        rewardRefreshTime = 0;
    }

    private void ON_MSG_RESP_REWARD_BAR_LOAD(MsgHead head)
    {
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_REWARD_BAR_LOAD.Parser);
        if (reply.RetCode == 0)
        {
            _rewardBarInfoList.Clear();
            _rewardBarInfoList.AddRange(reply.Bars);
            rewardRefreshTime = reply.RefreshAt;
        }
        Post(SysMessageTypes.SMT_RewardBar_Load);
    }

    private void ON_MSG_RESP_REWARD_BAR_REFRESH(MsgHead head)
    {
        const int isReply = 1;
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_REWARD_BAR_REFRESH.Parser);
        if (reply.RetCode == 0)
        {
            rewardRefreshTime = reply.RefreshAt;
            Post(SysMessageTypes.SMT_RewardBar_Refresh, isReply);
        }
    }

    private void ON_MSG_NOTICE_REMOVE_REWARD_BAR(MsgHead head)
    {
        var slots = NetManager.ParseProtobuf(head, MSG_NOTICE_REMOVE_REWARD_BAR.Parser).Data;
        _rewardBarInfoList.RemoveAll(box => slots.Contains(box.SlotId));
        Post(SysMessageTypes.SMT_RewardBar_Refresh);
    }

    /// <summary>A box takes the place of the one in its slot.</summary>
    private void Put(IReadOnlyCollection<REWARD_BAR_INFO> boxes)
    {
        _rewardBarInfoList.RemoveAll(old => boxes.Any(box => box.SlotId == old.SlotId));
        _rewardBarInfoList.AddRange(boxes);
        Post(SysMessageTypes.SMT_RewardBar_Refresh);
    }
}
