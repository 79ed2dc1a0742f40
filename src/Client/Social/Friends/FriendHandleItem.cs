using Vantor.Sys.Friend;

namespace Vantor.UI.ChatFriend;

/// <summary>A row with a friend request, a search result or a blocked player, and buttons for the possible actions.</summary>
public sealed class FriendHandleItem : SkinPart
{
    private const int _alreadyAskedText = 93043;
    private const int _declineText = 681015;
    private const int _unblockText = 679013;

    private Type _type;
    private ulong _userId;

    /// <summary>Begins when the row gets another name. Until it ends, a click was meant for the previous name.</summary>
    private ClickPause _clickPause;

    /// <summary>Whether the player in this row was already asked to become a friend.</summary>
    private bool _isAsked;

    public enum Type
    {
        Application = 0,
        SearchResult = 1,
        BlackList = 2,
    }

    private static FriendSys Friends => FriendSys.GetInstance();

    /// <param name="index">Index of the player in the list of friend requests, search results or blocked players.</param>
    public void Init(int index, Type type)
    {
        _type = type;
        Controls.Get("Btn_Remove").SetActive(type != Type.SearchResult);
        Controls.Get("Btn_Accept").SetActive(type == Type.Application);
        Controls.Get("Btn_Add").SetActive(type == Type.SearchResult);
        Controls.Get("Btn_Remove").GetComponentInChildren<Label>(includeInactive: true)!.Text = Text(type == Type.BlackList ? _unblockText : _declineText);
        if (type == Type.Application)
        {
            var friendRequest = Friends.GetApplicationByIndex(index)!;
            Show(friendRequest.userId, friendRequest.name, friendRequest.guildId, friendRequest.guildName, friendRequest.playerIcon, power: friendRequest.attack);
            return;
        }
        var player = type == Type.SearchResult ? Friends.searchResultList[index] : Friends.GetBlockedUserByIndex(index)!;
        Show(player.userId, player.name, player.guildId, player.guildName, player.faceId, power: player.attack);
        _isAsked = player.isApplyed;
        Controls.Get<Image>("Btn_Add").SetGrey(_isAsked);
    }

    protected override void Created()
    {
        Controls.OnClick("Btn_Remove", OnBtnRemoveClick);
        Controls.OnClick("Btn_Accept", OnBtnAcceptClick);
        Controls.OnClick("Btn_Add", OnBtnAddClick);
    }

    private void Show(ulong userId, string name, ulong guildId, string guildName, string face, ulong power)
    {
        if (_userId != 0 && _userId != userId)
        {
            _clickPause = ClickPause.Begin();
        }
        _userId = userId;
        Controls.Get<Label>("Name").Text = Label.Escape(guildId != 0 ? $"[{guildName}]{name}" : name);
        Controls.Get<Label>("Attack").Text = power.ToString();
        Controls.Get<Image>("PlayerIcon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(face);
    }

    private void OnBtnRemoveClick()
    {
        if (!_clickPause.IsOver)
        {
            return;
        }
        if (_type == Type.Application)
        {
            Friends.RequestHandleApplication(_userId, agree: false);
        }
        else
        {
            Friends.RequestRemoveBlackList(_userId);
        }
    }

    private void OnBtnAcceptClick()
    {
        if (_clickPause.IsOver)
        {
            Friends.RequestHandleApplication(_userId, agree: true);
        }
    }

    private void OnBtnAddClick()
    {
        if (_isAsked)
        {
            Toast(_alreadyAskedText);
            return;
        }
        Friends.RequestAddFriend(_userId);
    }
}
