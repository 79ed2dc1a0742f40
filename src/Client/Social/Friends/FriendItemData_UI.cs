using Vantor.Sys.Friend;

namespace Vantor.UI.ChatFriend;

/// <summary>A row of the list of friends.</summary>
/// <param name="optionName">The heading, or the friend's name.</param>
/// <param name="noticeNum">How many players stand behind a heading.</param>
/// <param name="friendData">Null for a heading.</param>
public sealed record FriendItemData_UI(FriendItemData_UI.Type type, string optionName, int noticeNum, Friend_Data? friendData)
{
    public enum Type
    {
        OptionNewFriend = 0,
        OptionFriend = 1,
        OptionBlickList = 2,
        Friend = 3,
    }
}
