using System.Text.RegularExpressions;

namespace Vantor.UI.ChatFriend;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ChatFriendUIMgr
{
    /// <summary>Returns a text without its tags. After an unclosed tag, the rest of the text is missing, too.</summary>
    public static string GetNotRichText(string text) => Regex.Replace(text, "<[^>]*(>|$)", "");
}
