using Vantor.Sys.Friend;

namespace Vantor.UI.ChatFriend;

/// <summary>The page of the blocked players.</summary>
public sealed class FriendPanel_BlackList : SkinPart
{
    private InfiniteScrollView2 _scorllView = null!;

    public void RefreshList()
    {
        var count = FriendSys.GetInstance().blockedUserDic.Count;
        Controls.Get("Empty").SetActive(count == 0);
        _scorllView.Init(count, ChatFriendPanel.PlayerRowTemplate);
    }

    protected override void Created()
    {
        _scorllView = Controls.Get<InfiniteScrollView2>("Content_BlackList");
        _scorllView._OnItemShow += static (row, index) => row.GetOrAddComponent<FriendHandleItem>().Init(index, FriendHandleItem.Type.BlackList);
    }
}
