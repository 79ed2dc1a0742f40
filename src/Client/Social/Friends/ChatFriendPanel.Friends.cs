using Vantor.Sys.Chat;
using Vantor.Sys.Friend;
using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.ChatFriend;

/// <content>The friends' part of the screen: the list on the left, with headings that open the pages on the right.</content>
public sealed partial class ChatFriendPanel
{
    private const int _pointsSentText = 93504;
    private const int _pointsFromFriendText = 93506;
    private const int _collectedTodayMessageText = 93508;
    private const int _collectedTodayLabelText = 93525;
    private const int _nothingToDoText = 93529;

    /// <summary>The text ids of the headings.</summary>
    private static readonly Dictionary<FriendItemData_UI.Type, int> _headings = new()
    {
        [FriendItemData_UI.Type.OptionNewFriend] = 93029,
        [FriendItemData_UI.Type.OptionFriend] = 93028,
        [FriendItemData_UI.Type.OptionBlickList] = 93030,
    };

    private readonly List<FriendItemData_UI> _itemList = [];

    private ListView _friendList = null!;
    private FriendPanel_NewFriend _newFriendPage = null!;
    private FriendPanel_BlackList _blackListPage = null!;

    /// <summary>The selected heading, or the selected friend with the friend's id.</summary>
    private (FriendItemData_UI.Type Type, ulong User) _curSelectFriendItem = (FriendItemData_UI.Type.OptionNewFriend, 0);

    /// <summary>Whether the selection stays when the friends are loaded: after the first time, and once the player has selected something or begun to search.</summary>
    private bool _keepsSelection;

    /// <summary>Whether the friends are listed below their heading.</summary>
    private bool _showFriend;

    /// <summary>Template for the rows on the friends' pages.</summary>
    internal static SceneObject PlayerRowTemplate => Skins.FriendHandleItem_prefab.LoadTemplate();

    private static FriendSys Friends => FriendSys.GetInstance();

    /// <summary>Number of points that the player gets from one friend.</summary>
    private static int points => GlobalInfo.FrinedReceivePoint.Split(',') is [_, var amount] && int.TryParse(amount, out var points) ? points : 0;

    /// <summary>Number of points that the player has collected from friends today.</summary>
    private static string Collected => (points * Friends.gotNum).ToString();

    /// <summary>Number of points that the player can collect from friends in a day.</summary>
    private static string MaxCollected => (points * GlobalInfo.FrinedReceiveNum).ToString();

    private void InitFriends()
    {
        _newFriendPage = Controls.Get("GO_NewFriend").AddComponent<FriendPanel_NewFriend>();
        _blackListPage = Controls.Get("GO_BlackList").AddComponent<FriendPanel_BlackList>();
        _newFriendPage.Owner.Controls().Get<InputField>("InputField_Search").Changed.Add(_ => _keepsSelection = true);
        _friendList = Controls.Get("Friend").GetOrAddComponent<ListView>();
        _friendList.Cell = Skins.FriendItem_prefab.LoadTemplate();
        _friendList.Bind = (row, index) =>
        {
            var item = _itemList[index];
            var isChosen = (item.type, item.friendData?.userId ?? 0) == _curSelectFriendItem;
            row.GetOrAddComponent<FriendItem>().Init(index, item, isChosen, _showFriend, OnFriendItemClick);
        };
        Controls.OnClick("Btn_DoAll", SendAndCollectAllPoints);

        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().Show(FriendshipPoints);

        this.Hear(SysMessageTypes.SMT_Friend_OnLoad, OnFriendsLoaded);
        this.Hear(SysMessageTypes.SMT_Friend_ListChanged, OnFriendListChanged);
        this.Hear(SysMessageTypes.SMT_Friend_BlacklistChanged, () => OnPlayersChanged(FriendItemData_UI.Type.OptionBlickList, _blackListPage.RefreshList));
        this.Hear(SysMessageTypes.SMT_Friend_ApplyChanged, () => OnPlayersChanged(FriendItemData_UI.Type.OptionNewFriend, _newFriendPage.RefreshList_Apply));
        this.Hear(SysMessageTypes.SMT_Friend_SearchResult, () => OnPlayersChanged(FriendItemData_UI.Type.OptionNewFriend, _newFriendPage.RefreshList_Search));
        this.Hear(SysMessageTypes.SMT_Friend_PointStateChanged, () => RefreshFriendList());
        this.Hear(SysMessageTypes.SMT_Friend_HelpStateChanged, () => RefreshFriendList());
        // The next three messages contain the friend's id, or 0 if something was done for all friends at once.
        this.Hear<ulong>(SysMessageTypes.SMT_Friend_OnDonate, static user =>
        {
            if (user != 0)
            {
                Toast(_pointsSentText);
            }
        });
        this.Hear<ulong>(SysMessageTypes.SMT_Friend_OnReceive, static user => Toast(Friends.GetFriendDataByUserId(user) is { } friend
            ? Text(_pointsFromFriendText, Label.Escape(friend.name), points.ToString())
            : Text(_collectedTodayMessageText, Collected, MaxCollected)));
        this.Hear<ulong>(SysMessageTypes.SMT_Friend_OnHandleHelp, static user =>
        {
            if (user != 0)
            {
                Toast(SharedTexts.ThanksForHelp);
            }
        });
        Friends.RequestFriend_Load();
    }

    /// <summary>Shows the list of friends, and on the right what is selected in it.</summary>
    private void ShowFriends()
    {
        RefreshFriendList(keepsPosition: false);
        ShowSelectedPage();
    }

    /// <summary>Called after a private message from or to a player, while the friends are shown.</summary>
    private void OnFriendMsg(ulong userId)
    {
        if (Friends.IsFriend(userId))
        {
            RefreshFriendList();
        }
    }

    /// <summary>Selects the friend requests or, if there are none, the first friend. When the friends are loaded again, the selection is kept.</summary>
    private void OnFriendsLoaded()
    {
        if (_keepsSelection)
        {
            OnPlayersChanged(FriendItemData_UI.Type.OptionNewFriend, _newFriendPage.RefreshList_Apply);
            OnPlayersChanged(FriendItemData_UI.Type.OptionBlickList, _blackListPage.RefreshList);
            return;
        }
        _keepsSelection = true;
        var hasFriendRequests = Friends.applicationDic.Count > 0;
        _showFriend = !hasFriendRequests;
        _curSelectFriendItem = Friends.friendList switch
        {
            _ when hasFriendRequests => (FriendItemData_UI.Type.OptionNewFriend, 0),
            [var first, ..] => (FriendItemData_UI.Type.Friend, first.userId),
            _ => (FriendItemData_UI.Type.OptionFriend, 0),
        };
        if (_curModule == ModuleType.Friend)
        {
            ShowFriends();
        }
    }

    /// <summary>Updates the list. If the friend in the current conversation was removed, the conversation closes.</summary>
    private void OnFriendListChanged()
    {
        RefreshFriendList(keepsPosition: !_showFriend); // if the friends are listed, the changed list begins at its top again
        if (_curSelectFriendItem.Type == FriendItemData_UI.Type.Friend && !Friends.IsFriend(_curSelectFriendItem.User))
        {
            SelectItem(FriendItemData_UI.Type.OptionFriend);
        }
    }

    /// <summary>Updates the list on the left, and the given page if it is open.</summary>
    private void OnPlayersChanged(FriendItemData_UI.Type page, Action refresh)
    {
        RefreshFriendList();
        if (_curModule == ModuleType.Friend && _curSelectFriendItem.Type == page)
        {
            refresh();
        }
    }

    private void RefreshFriendList(bool keepsPosition = true)
    {
        if (_curModule != ModuleType.Friend)
        {
            return;
        }
        _itemList.Clear();
        AddHeading(FriendItemData_UI.Type.OptionNewFriend, Friends.applicationDic.Count);
        AddHeading(FriendItemData_UI.Type.OptionFriend, Friends.friendList.Count);
        if (_showFriend)
        {
            _itemList.AddRange(Friends.friendList.Select(static friend => new FriendItemData_UI(FriendItemData_UI.Type.Friend, friend.name, noticeNum: 0, friend)));
        }
        AddHeading(FriendItemData_UI.Type.OptionBlickList, Friends.blockedUserDic.Count);
        _friendList.Count = _itemList.Count;
        _friendList.Reload(keepsPosition);
        Controls.Get("Text_NoFriends").SetActive(Friends.friendList.Count == 0);
        Controls.Get<Label>("Text_Times").Text = Text(_collectedTodayLabelText, Collected, MaxCollected);
    }

    private void AddHeading(FriendItemData_UI.Type type, int playerCount) => _itemList.Add(new FriendItemData_UI(type, Text(_headings[type]), playerCount, friendData: null));

    private void OnFriendItemClick(FriendItem item)
    {
        _keepsSelection = true; // otherwise, a slow server's answer would open the chat with another friend
        var row = item.uiData;
        if (row.type == FriendItemData_UI.Type.OptionFriend)
        {
            _showFriend = !_showFriend;
        }
        SelectItem(row.type, row.friendData?.userId ?? 0);
    }

    private void SelectItem(FriendItemData_UI.Type type, ulong user = 0)
    {
        _curSelectFriendItem = (type, user);
        if (_curModule == ModuleType.Friend)
        {
            ShowSelectedPage();
            RefreshFriendList(keepsPosition: type != FriendItemData_UI.Type.OptionFriend); // this heading shows or hides the friends below it
        }
    }

    private void ShowSelectedPage()
    {
        switch (_curSelectFriendItem.Type)
        {
            case FriendItemData_UI.Type.Friend:
                ShowConversation((int)ChannelType.PrivateChat, _curSelectFriendItem.User, Friends.GetFriendDataByUserId(_curSelectFriendItem.User)?.name);
                break;
            case FriendItemData_UI.Type.OptionNewFriend:
                ShowPage("GO_NewFriend", Text(_headings[_curSelectFriendItem.Type]));
                _newFriendPage.RefreshList();
                break;
            case FriendItemData_UI.Type.OptionBlickList:
                ShowPage("GO_BlackList", Text(_headings[_curSelectFriendItem.Type]));
                _blackListPage.RefreshList();
                break;
            default:
                ShowPage("GO_Friend", Text(_headings[_curSelectFriendItem.Type]));
                break;
        }
    }

    private void SendAndCollectAllPoints()
    {
        var canSendPoints = Friends.friendList.Exists(static friend => !Friends.sendDic.ContainsKey(friend.userId));
        if (Friends.friendList.Count > 0 && (canSendPoints || Friends.canGetFriendPoint))
        {
            Friends.RequestDonateAndRecvFriendPoint();
        }
        else
        {
            Toast(_nothingToDoText);
        }
    }
}
