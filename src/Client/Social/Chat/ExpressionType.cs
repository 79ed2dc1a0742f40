namespace Vantor.UI.ChatFriend;

/// <summary>The sets of pictures for chat messages. The first number in a picture's code is its set, such as 0 in "[0_4]".</summary>
public enum ExpressionType
{
    /// <summary>The emoji, small pictures within a text.</summary>
    Emoji = 0,

    /// <summary>The stickers, pictures that are messages of their own.</summary>
    Hero = 1,
}
