using System.Globalization;
using FriendMsg;
using Vantor.Sys.Friend;

namespace Vantor.UI.ChatFriend;

/// <summary>The page for new friends. It shows the friend requests or, after a search, the results.</summary>
public sealed class FriendPanel_NewFriend : SkinPart
{
    private const int _resultsText = 93031;
    private const int _noRequestsText = 681003;
    private const int _noResultsText = 681002;

    private InputField _input = null!;
    private InfiniteScrollView2 _scorllView = null!;

    private bool _showSearchList;

    /// <summary>Whether the page shows the search results instead of the friend requests.</summary>
    public bool showSearchList
    {
        get => _showSearchList;
        set
        {
            if (_showSearchList != value)
            {
                _showSearchList = value;
                RefreshList();
            }
        }
    }

    public void RefreshList()
    {
        var friends = FriendSys.GetInstance();
        var count = showSearchList ? friends.searchResultList.Count : friends.applicationDic.Count;
        SetText("Text", showSearchList ? _resultsText : SharedTexts.Applications);
        Controls.Get("Empty").SetActive(count == 0);
        Controls.Get("Empty").GetComponentInChildren<Label>(includeInactive: true)!.Text = Text(showSearchList ? _noResultsText : _noRequestsText);
        Controls.Get("BottomBg").SetActive(!showSearchList && count > 0);
        _scorllView.Init(count, ChatFriendPanel.PlayerRowTemplate, Refresh: true);
    }

    /// <summary>Updates the friend requests if the page shows them now.</summary>
    public void RefreshList_Apply()
    {
        if (!showSearchList)
        {
            RefreshList();
        }
    }

    /// <summary>Shows the search results, which have just arrived or changed. Does nothing if the player has ended the search in the meantime.</summary>
    public void RefreshList_Search()
    {
        if (_input.Text.Trim() == "")
        {
            return;
        }
        _showSearchList = true;
        RefreshList();
    }

    protected override void Created()
    {
        _scorllView = Controls.Get<InfiniteScrollView2>("Content_NewFriend");
        _scorllView._OnItemShow += (row, index) =>
            row.GetOrAddComponent<FriendHandleItem>().Init(index, showSearchList ? FriendHandleItem.Type.SearchResult : FriendHandleItem.Type.Application);
        _input = Controls.Get<InputField>("InputField_Search");
        _input.Changed.Add(OnInputValueChanged);
        _input.Submitted.Add(_ => OnBtnSearchClick());
        Controls.OnClick("Btn_Cancel", OnBtnCancelClick);
        Controls.OnClick("Btn_Search", OnBtnSearchClick);
        Controls.OnClick("Btn_RefuseAll", OnBtnRefuseAllClick);
        Controls.OnClick("Btn_AcceptAll", OnBtnAcceptAllClick);
    }

    private void SetText(string control, int text) => Controls.Get<Label>(control).Text = Text(text);

    private void OnInputValueChanged(string text)
    {
        var isEmpty = text.Trim() == "";
        Controls.Get("Btn_Cancel").SetActive(!isEmpty);
        if (isEmpty)
        {
            showSearchList = false;
        }
    }

    private void OnBtnCancelClick() => _input.Text = "";

    private static void OnBtnRefuseAllClick() => FriendSys.GetInstance().RequestHandleAllApplication(agree: false);

    private static void OnBtnAcceptAllClick() => FriendSys.GetInstance().RequestHandleAllApplication(agree: true);

    /// <summary>Searches for a player by name, or by id after a "#". <see cref="RefreshList_Search"/> shows the results.</summary>
    private void OnBtnSearchClick()
    {
        const int enterNameOrIdText = 681005;
        var text = _input.Text.Trim();
        var isId = text.StartsWith('#');
        var user = 0UL;
        if (text == "" || (isId && (!ulong.TryParse(text[1..], NumberStyles.None, CultureInfo.InvariantCulture, out user) || user == 0)))
        {
            Toast(enterNameOrIdText);
            return;
        }
        FriendSys.GetInstance().RequestSearchPlayer(isId ? FRIEND_SEARCH_TYPE.FsId : FRIEND_SEARCH_TYPE.FsExactName, user, isId ? text[1..] : text);
    }
}
