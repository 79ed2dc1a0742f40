using FriendMsg;
using Google.Protobuf.Collections;

namespace Vantor.Sys.Friend;

/// <summary>
/// The player's friends, friend requests and blocked players, and the points and help that friends give each other. Only the server's messages change this
/// data.
/// </summary>
public sealed partial class FriendSys : Sys_Singleton<FriendSys>, ISubSys
{
    private const float _secondsBetweenRequests = 60;

    private readonly Dictionary<ulong, Friend_Data> _friendDic = [];

    /// <summary>The <see cref="Day"/> of the last loaded data; 0 before it is loaded.</summary>
    private long _loadedDay;

    /// <summary>Seconds until the data of a new day can be requested again. Without this pause, a server that refuses would cause an error message every second.</summary>
    private float _secondsUntilRequest;

    /// <summary>Friends' requests for help, by the number of the request.</summary>
    private MapField<ulong, RECV_BUILDING_ELEM> _recvHelpDic = [];

    public FriendSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(LoadNewDay);

    /// <summary>The friends in the order of the list on the screen.</summary>
    public List<Friend_Data> friendList { get; } = [];

    public OrderedDictionary<ulong, Friend_Data> blockedUserDic { get; } = [];

    /// <summary>The friend requests that the player hasn't answered, by the sender's user id.</summary>
    public OrderedDictionary<ulong, Friend_Data_Apply> applicationDic { get; } = [];

    public List<Friend_Data> searchResultList { get; } = [];

    /// <summary>Number of friends whose points the player has collected today.</summary>
    public int gotNum { get; private set; }

    /// <summary>Friends to whom the player has given points today, by user id.</summary>
    public MapField<ulong, SEND_POINT_INFO> sendDic { get; private set; } = [];

    /// <summary>Friends who have given the player points, by user id.</summary>
    public MapField<ulong, RECV_POINT_INFO> recvDic { get; private set; } = [];

    /// <summary>How often friends have helped the player today.</summary>
    public int helpGotNum { get; private set; }

    /// <summary>Number of buildings for which a friend asks for help, by the friend's user id.</summary>
    public Dictionary<ulong, int> recvHelpUserIds { get; } = [];

    /// <summary>Whether there are points to collect from friends, and the player can still collect some today.</summary>
    public bool canGetFriendPoint => gotNum < GlobalInfo.FrinedReceiveNum && recvDic.Values.Any(static point => point.State == RECV_STATE.RsRecv); // received, but not collected

    /// <summary>
    /// Number of the current day, for points between friends. The day begins <see cref="SysMgr.NewDayBegins"/> seconds later than on the server, so that
    /// the server already has the data of the new day.
    /// </summary>
    private static long Day => SysMgr.DayOf(SysMgr.Now - (GlobalInfo.FrinedGiftRefresh * SysMgr.SecondsAnHour) - SysMgr.NewDayBegins);

    public bool IsFriend(ulong userId) => _friendDic.ContainsKey(userId);

    public bool IsBlacklist(ulong userId) => blockedUserDic.ContainsKey(userId);

    public Friend_Data? GetFriendDataByUserId(ulong userId) => _friendDic.GetValueOrDefault(userId);

    /// <summary>Returns a friend request by its index, oldest first; null if there is no such index.</summary>
    public Friend_Data_Apply? GetApplicationByIndex(int index) => index >= 0 && index < applicationDic.Count ? applicationDic.GetAt(index).Value : null;

    /// <summary>Returns a blocked player by index, in the order of blocking; null if there is no such index.</summary>
    public Friend_Data? GetBlockedUserByIndex(int index) => index >= 0 && index < blockedUserDic.Count ? blockedUserDic.GetAt(index).Value : null;

    public Friend_Data? GetSearchResultByUserId(ulong userId) => searchResultList.Find(player => player.userId == userId);

    public int GetOnlineCount() => friendList.Count(static friend => friend.isOnline);

    /// <summary>Loads the friends. Called when the main screen is created.</summary>
    public void InitData() => RequestFriend_Load();

    public void Clear()
    {
        _friendDic.Clear();
        friendList.Clear();
        blockedUserDic.Clear();
        applicationDic.Clear();
        searchResultList.Clear();
        _loadedDay = 0;
        _secondsUntilRequest = 0;
        gotNum = 0;
        helpGotNum = 0;
        sendDic = [];
        recvDic = [];
        _recvHelpDic = [];
        recvHelpUserIds.Clear();
    }

    private void LoadNewDay(float elapsed)
    {
        _secondsUntilRequest -= elapsed;
        if (_secondsUntilRequest <= 0 && _loadedDay != 0 && _loadedDay != Day)
        {
            _secondsUntilRequest = _secondsBetweenRequests;
            RequestFriend_Load();
        }
    }

    /// <summary>Sorts the friends by whether they are online, then by whether points can be exchanged with them.</summary>
    private void SortFriendList()
    {
        foreach (var friend in friendList)
        {
            var canCollect = recvDic.TryGetValue(friend.userId, out var point) && point.State == RECV_STATE.RsRecv;
            var canGive = !sendDic.ContainsKey(friend.userId);
            friend.sortflag = (friend.isOnline ? 10 : 0) + (canCollect ? 1 : 0) + (canGive ? 1 : 0);
        }
        var sorted = friendList.OrderByDescending(static friend => friend.sortflag).ToList();
        friendList.Clear();
        friendList.AddRange(sorted);
    }
}
