using ActivityMsg;
using Vantor.Net;
using Vantor.Net.Msg;
using Vantor.Sys.SysMessage;

namespace Vantor.Sys.Activity;

/// <summary>The activities. So far only the gifts for the first top-up are known.</summary>
public sealed partial class ActivitySys : Sys_Singleton<ActivitySys>, ISubSys
{
    private const long _secondsADay = 86_400;
    private const int _firstRechargeDays = 3;

    private MSG_NOTICE_FIRST_RECHARGE_INFO? _firstRecharge;

    /// <summary>
    /// The day whose gift comes next, from 1 to one more than there are; below 0 while that day hasn't come, 0 before the first top-up.
    /// </summary>
    public int FirstRechargeFlag
    {
        get
        {
            if (_firstRecharge == null)
            {
                return 0;
            }
            var day = (int)_firstRecharge.GetFirstRechargeDay;
            var today = (long)SysMgr.GetInstance().ServerTime_Second / _secondsADay;
            return (_firstRecharge.GetFirstRechargeTime / _secondsADay) + day - 1 > today ? -day : day;
        }
    }

    /// <summary>A gift can be taken today.</summary>
    public bool CheckFirstRecharge() => FirstRechargeFlag is >= 1 and <= _firstRechargeDays;

    /// <summary>There is still a gift to come.</summary>
    public bool HasFirstRecharge() => Math.Abs(FirstRechargeFlag) <= _firstRechargeDays;

    public void RegisterMessageCallback()
    {
        NetManager.GetInstance().RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_FIRST_RECHARGE_INFO), ON_MSG_NOTICE_FIRST_RECHARGE_INFO);
        RegisterGifts();
    }

    public void Clear()
    {
        _firstRecharge = null;
        ClearGifts();
    }

    private void ON_MSG_NOTICE_FIRST_RECHARGE_INFO(MsgHead head)
    {
        _firstRecharge = NetManager.ParseProtobuf(head, MSG_NOTICE_FIRST_RECHARGE_INFO.Parser);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Activity_FirstCharge, 0, null);
    }
}
