namespace Vantor.Sys.Chat.Data;

/// <summary>What a chat message consists of.</summary>
public enum ChatMsgType
{
    Text = 0,

    /// <summary>A sticker. The message is only its code, such as "[1_4]".</summary>
    Picture = 1,

    /// <summary>Not used yet.</summary>
    Audio = 2,

    /// <summary>A link, such as an invitation. The message is only its code, such as "[Href=4|17|1|3|Oakheart]".</summary>
    Herf = 3,
}
