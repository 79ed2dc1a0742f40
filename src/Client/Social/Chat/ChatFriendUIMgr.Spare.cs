using System.Text.RegularExpressions;

namespace Vantor.UI.ChatFriend;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ChatFriendUIMgr
{
    /// <summary>A text without its tags. One that doesn't end takes the rest with it.</summary>
    public static string GetNotRichText(string text) => Regex.Replace(text, "<[^>]*(>|$)", "");
}
