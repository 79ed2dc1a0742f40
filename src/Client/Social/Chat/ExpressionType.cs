namespace Vantor.UI.ChatFriend;

/// <summary>The sets of pictures for messages. The codes of the pictures begin with these numbers.</summary>
public enum ExpressionType
{
    /// <summary>The emoji, small pictures within a text.</summary>
    Emoji = 0,

    /// <summary>The stickers, pictures that are messages of their own.</summary>
    Hero = 1,
}
