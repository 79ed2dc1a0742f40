using Vantor.Sys.Friend;

namespace Vantor.UI.ChatFriend;

/// <summary>A row of the list of friends.</summary>
/// <param name="optionName">The text of the heading, or the friend's name.</param>
/// <param name="noticeNum">Number of players under a heading; 0 for a friend.</param>
/// <param name="friendData">The friend; null for a heading.</param>
public sealed record FriendItemData_UI(FriendItemData_UI.Type type, string optionName, int noticeNum, Friend_Data? friendData)
{
    /// <summary>The kinds of rows: a heading for new friends, friends or blocked players, and a single friend.</summary>
    public enum Type
    {
        OptionNewFriend = 0,
        OptionFriend = 1,
        OptionBlickList = 2,
        Friend = 3,
    }
}
