namespace Vantor.Sys.Chat.Data;

public enum ChatMsgType
{
    Text = 0,

    /// <summary>A sticker: nothing but its code.</summary>
    Picture = 1,

    Audio = 2,

    /// <summary>An invitation or a call that other players can follow: nothing but its code.</summary>
    Herf = 3,
}
