using FriendMsg;
using Google.Protobuf.Collections;

namespace Vantor.Sys.Friend;

/// <summary>
/// Friends, blocked players and applications, the points that friends give each other, and the help that they ask for. All as
/// the server has last told it: a request changes nothing by itself.
/// </summary>
public sealed partial class FriendSys : Sys_Singleton<FriendSys>, ISubSys
{
    private const float _secondsBetween = 60;

    private readonly Dictionary<ulong, Friend_Data> _friendDic = [];

    /// <summary>The <see cref="Day"/> of the server's last answer; 0 while there is none.</summary>
    private long _day;

    /// <summary>Seconds until the server may be asked for the new day again: the player reads each refusal.</summary>
    private float _untilAsked;

    public FriendSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(BeginDay);

    /// <summary>By the number of the request.</summary>
    private MapField<ulong, RECV_BUILDING_ELEM> _recvHelpDic = [];

    /// <summary>In the order in which they are shown.</summary>
    public List<Friend_Data> friendList { get; } = [];

    public OrderedDictionary<ulong, Friend_Data> blockedUserDic { get; } = [];

    /// <summary>Players who wait for an answer.</summary>
    public OrderedDictionary<ulong, Friend_Data_Apply> applicationDic { get; } = [];

    public List<Friend_Data> searchResultList { get; } = [];

    /// <summary>How many friends' points the player has collected today.</summary>
    public int gotNum { get; private set; }

    /// <summary>The friends to whom the player has given a point today.</summary>
    public MapField<ulong, SEND_POINT_INFO> sendDic { get; private set; } = [];

    /// <summary>The friends who have given the player one.</summary>
    public MapField<ulong, RECV_POINT_INFO> recvDic { get; private set; } = [];

    /// <summary>As the server counts the player's help.</summary>
    public int helpGotNum { get; private set; }

    /// <summary>The friends who ask for help with their buildings, with the number of those.</summary>
    public Dictionary<ulong, int> recvHelpUserIds { get; } = [];

    /// <summary>A point waits, and the player may still collect some today.</summary>
    public bool canGetFriendPoint => gotNum < GlobalInfo.FrinedReceiveNum && recvDic.Values.Any(static point => point.State == RECV_STATE.RsRecv);

    /// <summary>What friends give each other begins anew some time after midnight; here a moment later, so that the server has begun, too.</summary>
    private static long Day => SysMgr.DayOf(SysMgr.Now - (GlobalInfo.FrinedGiftRefresh * 3600) - SysMgr.NewDayBegins);

    public bool IsFriend(ulong userId) => _friendDic.ContainsKey(userId);

    public bool IsBlacklist(ulong userId) => blockedUserDic.ContainsKey(userId);

    public Friend_Data? GetFriendDataByUserId(ulong userId) => _friendDic.GetValueOrDefault(userId);

    /// <summary>In the order in which they came; null for a place that there isn't.</summary>
    public Friend_Data_Apply? GetApplicationByIndex(int index) => index >= 0 && index < applicationDic.Count ? applicationDic.GetAt(index).Value : null;

    /// <summary>The same of those whom the player has blocked.</summary>
    public Friend_Data? GetBlockedUserByIndex(int index) => index >= 0 && index < blockedUserDic.Count ? blockedUserDic.GetAt(index).Value : null;

    public Friend_Data? GetSearchResultByUserId(ulong userId) => searchResultList.Find(player => player.userId == userId);

    public int GetOnlineCount() => friendList.Count(static friend => friend.isOnline);

    /// <summary>The main screen calls this when it is made.</summary>
    public void InitData() => RequestFriend_Load();

    public void Clear()
    {
        _friendDic.Clear();
        friendList.Clear();
        blockedUserDic.Clear();
        applicationDic.Clear();
        searchResultList.Clear();
        _day = 0;
        _untilAsked = 0;
        gotNum = 0;
        helpGotNum = 0;
        sendDic = [];
        recvDic = [];
        _recvHelpDic = [];
        recvHelpUserIds.Clear();
    }

    private void BeginDay(float elapsed)
    {
        _untilAsked -= elapsed;
        if (_untilAsked <= 0 && _day != 0 && _day != Day)
        {
            _untilAsked = _secondsBetween;
            RequestFriend_Load();
        }
    }

    /// <summary>Those who are there come first, then those with whom there is a point to exchange.</summary>
    private void SortFriendList()
    {
        foreach (var friend in friendList)
        {
            friend.sortflag = (friend.isOnline ? 10 : 0)
                + (recvDic.TryGetValue(friend.userId, out var point) && point.State == RECV_STATE.RsRecv ? 1 : 0)
                + (sendDic.ContainsKey(friend.userId) ? 0 : 1);
        }
        var sorted = friendList.OrderByDescending(static friend => friend.sortflag).ToList();
        friendList.Clear();
        friendList.AddRange(sorted);
    }
}
