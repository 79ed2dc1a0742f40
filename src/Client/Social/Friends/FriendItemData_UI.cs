using Vantor.Sys.Friend;

namespace Vantor.UI.ChatFriend;

/// <summary>A row of the list of friends.</summary>
/// <param name="optionName">The text of the heading, or the friend's name.</param>
/// <param name="noticeNum">Number of players under a heading; 0 for a friend.</param>
/// <param name="friendData">The friend; null for a heading.</param>
public sealed record FriendItemData_UI(FriendItemData_UI.Type type, string optionName, int noticeNum, Friend_Data? friendData)
{
    /// <summary>The kinds of rows: three headings, and a single friend.</summary>
    public enum Type
    {
        /// <summary>The heading "New friends", which leads to the friend requests and the search for players.</summary>
        OptionNewFriend = 0,

        /// <summary>The heading above the friends.</summary>
        OptionFriend = 1,

        /// <summary>The heading for blocked players.</summary>
        OptionBlickList = 2,

        Friend = 3,
    }
}
