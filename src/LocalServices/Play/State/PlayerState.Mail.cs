using MailMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The newest last.</summary>
    public MSG_RESP_MAIL_LOAD Mailbox { get; set; } = new();

    /// <summary>The number of the last mail that has come in.</summary>
    public long LastMail { get; set; }

    /// <summary>How many of the letters to everyone have come in.</summary>
    public int LettersToEveryone { get; set; }

    /// <summary>The guild whose master has last welcomed the player.</summary>
    public ulong WelcomedBy { get; set; }
}
