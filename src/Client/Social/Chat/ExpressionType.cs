namespace Vantor.UI.ChatFriend;

/// <summary>The sets of pictures for messages, by the numbers that their codes begin with.</summary>
public enum ExpressionType
{
    /// <summary>Small ones among words.</summary>
    Emoji = 0,

    /// <summary>Stickers.</summary>
    Hero = 1,
}
