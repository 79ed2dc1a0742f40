using ChatMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for the chat.</content>
public sealed partial class PlayerState
{
    /// <summary>When the player can write in the chat again, in seconds of the server clock.</summary>
    public long MutedUntil { get; set; }

    /// <summary>Private messages that have arrived while the player was offline, the newest first.</summary>
    public MSG_PUSH_RELATION_OFFLINE_TALK WaitingTalks { get; set; } = new();

    /// <summary>Answers that simulated players still have to send to the player's private messages.</summary>
    public List<ComingAnswer> Answers { get; set; } = [];

    /// <summary>An answer that a simulated player will send later.</summary>
    /// <param name="Speaker">User id of the simulated player who answers.</param>
    /// <param name="At">When the answer is sent, in seconds of the server clock.</param>
    public sealed record ComingAnswer(ulong Speaker, string Text, long At);
}
