using System.Text.Json.Serialization;
using MailMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for mail.</content>
public sealed partial class PlayerState
{
    /// <summary>The player's mails, the newest last.</summary>
    public MSG_RESP_MAIL_LOAD Mailbox { get; set; } = new();

    /// <summary>Id of the last mail that has arrived.</summary>
    public long LastMail { get; set; }

    /// <summary>How many mails of <c>global-mails.json</c>, which all players get, the player has received.</summary>
    [JsonPropertyName("LettersToEveryone")] // the name in files of earlier versions
    public int GlobalMailsReceived { get; set; }

    /// <summary>Id of the guild that the player has last founded, or that has last sent a welcome mail; 0 for none.</summary>
    public ulong WelcomedBy { get; set; }
}
