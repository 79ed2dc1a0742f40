using NoticeMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    public CheckIns Week { get; set; } = new();

    public CheckIns Month { get; set; } = new();

    /// <summary>The notices whose rewards were claimed.</summary>
    public MSG_RESP_NOTICE_LOAD Notices { get; set; } = new();

    public EventRound Events { get; set; } = new();

    public bool HasBindReward { get; set; }
}
