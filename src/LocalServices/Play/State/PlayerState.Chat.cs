using ChatMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>Until then the player may not write.</summary>
    public long MutedUntil { get; set; }

    /// <summary>What others have written to the player while he was away, the newest first.</summary>
    public MSG_PUSH_RELATION_OFFLINE_TALK WaitingTalks { get; set; } = new();

    /// <summary>What neighbours have still to answer to the player alone.</summary>
    public List<ComingAnswer> Answers { get; set; } = [];

    public sealed record ComingAnswer(ulong Speaker, string Text, long At);
}
