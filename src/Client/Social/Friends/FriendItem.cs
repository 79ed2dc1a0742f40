using FriendMsg;
using Vantor.Sys.Chat;
using Vantor.Sys.Friend;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.ChatFriend;

/// <summary>A row in the list of friends: a heading, or a friend with buttons.</summary>
public sealed class FriendItem : ScrollItemBase_AdaptiveHeight
{
    private const int _alreadySentText = 93527;
    private const int _alreadyCollectedText = 93528;

    private const float _headingHeight = 70;
    private const float _friendHeight = 105;

    private ControlIndex _controls = null!;
    private Action<FriendItem>? _onItemClick;

    public FriendItemData_UI uiData { get; private set; } = null!;

    private static FriendSys Friends => FriendSys.GetInstance();

    private ulong UserId => uiData.friendData!.userId;

    /// <param name="isShowFriend">Whether the friends are listed below their heading.</param>
    public void Init(int index, FriendItemData_UI data, bool isChosen, bool isShowFriend, Action<FriendItem> onClick)
    {
        uiData = data;
        _onItemClick = onClick;
        _controls.Get("GO_Option").SetActive(data.friendData == null);
        _controls.Get("GO_Friend").SetActive(data.friendData != null);
        _controls.Get("SelectBg_Option").SetActive(isChosen);
        _controls.Get("SelectBg").SetActive(isChosen);
        SetItemHeight(index, space: 0, data.friendData == null ? _headingHeight : _friendHeight);
        if (data.friendData != null)
        {
            ShowFriend(data.friendData, isChosen);
            return;
        }
        var isFriendsHeading = data.type == FriendItemData_UI.Type.OptionFriend;
        _controls.Get<Label>("Title").Text = data.optionName;
        var playerCount = data.noticeNum;
        var countText = isFriendsHeading ? $"{Friends.GetOnlineCount()}/{playerCount}" : playerCount.ToString();
        _controls.Get<Label>("Num").Text = playerCount < 1 ? "" : countText;
        _controls.Get("Arrow").SetActive(isFriendsHeading);
        _controls.Get("Arrow").Transform.LocalScale = new Vector3(1, isShowFriend ? -1 : 1, 1);
    }

    protected override void Created()
    {
        _controls = Owner.Controls();
        GetComponent<Button>()!.Clicked.Add(() => _onItemClick?.Invoke(this));
        _controls.OnClick("Icon", OnBtnPlayerInfoClick);
        _controls.OnClick("Btn_Donate", OnBtnDonateClick);
        _controls.OnClick("Btn_Receive", OnBtnReceiveClick);
        _controls.OnClick("BtnHelp", OnBtnHelpClick);
    }

    private void ShowFriend(Friend_Data friend, bool isChosen)
    {
        var face = _controls.Get<Image>("Icon_Player");
        face.Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(friend.faceId);
        face.SetGrey(!friend.isOnline);
        var channel = ChatSys.GetInstance().GetChannelData_UI((int)ChannelType.PrivateChat, friend.userId);
        var latest = channel?.GetLatelyMsg();
        _controls.Get<Label>("Name").Text = Label.Escape(friend.name);
        _controls.Get<Label>("Text_Lv").Text = friend.lv.ToString();
        _controls.Get<Label>("Text_Power").Text = UITools.GetInstance().ShowNumber(friend.attack);
        _controls.Get<Label>("Time").Text = latest == null ? "" : ChatFriendUIMgr.GetMsgSendTimeString(latest.sendTime);
        _controls.Get<Label>("Msg").Text = latest == null ? "" : ChatMsgFactory.GetLine(latest);
        _controls.Get("Msg").SetActive(latest != null);
        _controls.ShowWhile("RedPoint", () => channel?.noticeNum > 0 && !isChosen);

        var canCollect = Friends.recvDic.TryGetValue(friend.userId, out var point) && point.State == RECV_STATE.RsRecv;
        UpdatePointButton("Btn_Donate", isUsable: !Friends.sendDic.ContainsKey(friend.userId));
        UpdatePointButton("Btn_Receive", canCollect);
        _controls.Get("Btn_Receive").SetActive(point != null);
        _controls.Get("BtnHelp").SetActive(Friends.recvHelpUserIds.ContainsKey(friend.userId));
    }

    /// <summary>Shows a red dot on a button that can be used now. Greys the button out otherwise.</summary>
    private void UpdatePointButton(string button, bool isUsable)
    {
        _controls.ShowWhile($"{button}_Dot", () => isUsable);
        _controls.Get<Image>(button).SetGrey(!isUsable);
    }

    private void OnBtnPlayerInfoClick() => SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(UserId, ModuleType.Friend);

    private void OnBtnHelpClick() => Friends.RequestHandleHelp(UserId); // helps the friend with their buildings

    private void OnBtnDonateClick()
    {
        if (Friends.sendDic.ContainsKey(UserId))
        {
            Toast(_alreadySentText);
            return;
        }
        Friends.RequestDonateFriendPoint(UserId);
    }

    private void OnBtnReceiveClick()
    {
        if (!Friends.recvDic.TryGetValue(UserId, out var point))
        {
            Loger.Log("对方没有赠送"); // "The friend hasn't given any points."
        }
        else if (point.State == RECV_STATE.RsRecv)
        {
            Friends.RequestRecvFriendPoint(UserId);
        }
        else if (point.State == RECV_STATE.RsGot)
        {
            Toast(_alreadyCollectedText);
        }
    }
}
