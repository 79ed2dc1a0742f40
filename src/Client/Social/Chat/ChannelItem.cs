using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Friend;

namespace Vantor.UI.ChatFriend;

/// <summary>A row in the list of channels. Dragged to the right, it shows buttons for putting the channel on top and for removing it.</summary>
public sealed class ChannelItem : SkinPart, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>How far a row with two buttons can be dragged aside.</summary>
    private const float DragThreshold_Max = 198;
    private const float _oneButtonWidth = 108;

    /// <summary>How far the finger must move sideways before the row moves, so that a click doesn't drag it.</summary>
    private const float DragThreshold_Min = 3;

    /// <summary>Seconds in which a row slides the whole way aside, and back.</summary>
    private const float _openSeconds = 0.5f;
    private const float _closeSeconds = 0.2f;

    /// <summary>The part of the row that slides aside.</summary>
    private RectTransform _card = null!;
    private ScrollView _list = null!;
    private Action<ChannelItem>? _onItemClick;
    private Action<ChannelItem>? _onItemDrag;

    /// <summary>How far the finger has moved since the drag began.</summary>
    private Vector2 _dragDelta;
    private bool _isDraging;

    public ChannelData_UI uiData { get; private set; } = null!;

    /// <summary>Whether the row is dragged aside completely, so that its buttons can be used.</summary>
    public bool IsAside => _card.AnchoredPosition.X >= curThresholdMax;

    private bool IsPrivate => uiData.channelType == (int)ChannelType.PrivateChat;

    /// <summary>How far the card can be dragged aside, to show the buttons below it.</summary>
    private float curThresholdMax => IsPrivate ? DragThreshold_Max : _oneButtonWidth;

    /// <param name="staysAside">Whether a row that is dragged aside stays there. Otherwise it returns to its place.</param>
    /// <param name="onDrag">Called while the player drags the row aside.</param>
    public void Init(ChannelData_UI channel, bool isOnTop, bool isChosen, bool staysAside, Action<ChannelItem> onClick, Action<ChannelItem> onDrag)
    {
        uiData = channel;
        _onItemClick = onClick;
        _onItemDrag = onDrag;
        if (!staysAside)
        {
            Tween.KillAll(_card);
            _card.AnchoredPosition = _card.AnchoredPosition with { X = 0 };
        }
        Controls.Get("TopFlag").SetActive(isOnTop);
        Controls.Get("SelectBg").SetActive(isChosen);
        Controls.Get("BtnRemove").SetActive(IsPrivate);
        Controls.Get("Icon_Channel").SetActive(!IsPrivate);
        Controls.Get("Icon_Player").SetActive(IsPrivate);
        var friend = IsPrivate ? FriendSys.GetInstance().GetFriendDataByUserId(channel.channelUserId) : null;
        Controls.Get("FriendFlag").SetActive(friend != null);
        if (IsPrivate)
        {
            Controls.Get<Image>("Icon_Player").SetGrey(friend is { isOnline: false });
            Controls.Get<Label>("Name").Text = Label.Escape(channel.channelName);
            Controls.Get<Image>("Icon_Player").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(channel.faceId);
        }
        else
        {
            Controls.Get<Label>("Name").Text = Text(SchemeMgr.singleton.GetChatInfoMgr().GetChatInfo(channel.channelType)!.Title);
            Controls.Get<Image>("Icon_Channel").Sprite = ChatFriendUIMgr.instance!.GetChannelIcon(channel.channelType);
        }
        RefreshChannelItem();
    }

    /// <summary>Slides the row aside or back.</summary>
    public void PlayAnim(bool open, Action? callback = null)
    {
        var target = open ? curThresholdMax : 0;
        var seconds = (open ? _openSeconds : _closeSeconds) * Math.Abs(target - _card.AnchoredPosition.X) / curThresholdMax;
        Tween.KillAll(_card);
        var slide = _card.TweenAnchoredPosition(_card.AnchoredPosition with { X = target }, seconds);
        if (callback != null)
        {
            slide.OnComplete(callback);
        }
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        _dragDelta = default;
        ((IBeginDrag)_list).OnBeginDrag(pointer);
    }

    /// <summary>Drags the row aside, or scrolls the list if the finger moves up or down.</summary>
    void IDrag.OnDrag(PointerEvent pointer)
    {
        _isDraging = true;
        _dragDelta += pointer.Delta;
        if (Math.Abs(_dragDelta.X) < Math.Abs(_dragDelta.Y))
        {
            ((IDrag)_list).OnDrag(pointer);
            return;
        }
        if (Math.Abs(_dragDelta.X) > DragThreshold_Min)
        {
            var moved = _card.FromScreen(pointer.Position).X - _card.FromScreen(pointer.Position - pointer.Delta).X;
            _card.AnchoredPosition = _card.AnchoredPosition with { X = Math.Clamp(_card.AnchoredPosition.X + moved, 0, curThresholdMax) };
            _onItemDrag?.Invoke(this);
        }
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        _isDraging = false;
        var isToRight = _dragDelta.X > 0;
        if (isToRight || _dragDelta.X < -DragThreshold_Min) // a tiny movement to the left leaves the row where it is
        {
            var isFarEnough = _card.AnchoredPosition.X > curThresholdMax / 4;
            PlayAnim(open: isToRight && isFarEnough);
        }
        ((IEndDrag)_list).OnEndDrag(pointer);
    }

    protected override void Created()
    {
        _list = Owner.GetComponentInParent<ScrollView>()!;
        _card = (RectTransform)Controls.Get("ChannelItem").Transform;
        Controls.OnClick("ChannelItem", () =>
        {
            if (!_isDraging)
            {
                _onItemClick?.Invoke(this);
            }
        });
        Controls.OnClick("BtnTop", () => ChatSys.GetInstance().StickChannel_UI(uiData.channelType, uiData.channelUserId));
        Controls.OnClick("BtnRemove", () => ChatSys.GetInstance().RemoveChannel(uiData.channelType, uiData.channelUserId));
    }

    private void RefreshChannelItem()
    {
        var message = uiData.GetLatelyMsg();
        Controls.Get<Label>("Time").Text = message == null ? "" : ChatFriendUIMgr.GetMsgSendTimeString(message.sendTime);
        Controls.Get<Label>("Msg").Text = message == null ? "" : ChatMsgFactory.GetLine(message);
        Controls.Get("Msg").SetActive(message != null);
        Controls.ShowCount("RedPoint", () => uiData.noticeNum);
    }
}
