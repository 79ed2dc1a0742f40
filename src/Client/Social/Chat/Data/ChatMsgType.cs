namespace Vantor.Sys.Chat.Data;

/// <summary>What a chat message consists of.</summary>
public enum ChatMsgType
{
    Text = 0,

    /// <summary>A sticker. The message consists of its code only.</summary>
    Picture = 1,

    /// <summary>Not used yet.</summary>
    Audio = 2,

    /// <summary>A link, such as an invitation. The message consists of its code only.</summary>
    Herf = 3,
}
