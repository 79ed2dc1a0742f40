namespace Vantor.SDK;

/// <summary>Tells what the answer of a smaller service means, by an operation's codes for what can become of it.</summary>
/// <param name="Failed">No answer, or a status that isn't one.</param>
/// <param name="NotReached">The request layer couldn't even send it.</param>
/// <param name="Refused">The service said no.</param>
/// <param name="Incomplete">The answer lacks what was asked for. Without it, that is unreadable, too.</param>
internal sealed record VantorServiceClientResponseListener(string Failed, string NotReached, string Unreadable, string Refused, string Incomplete = "")
{
    public VantorError OnIncomplete() => Incomplete == "" ? OnFail(ServiceAnswer.Unreadable) : VantorError.Instantiated(Incomplete, "20");

    public VantorError OnFinished(ServiceAnswer answer) => answer switch
    {
        { Code: 0 } => VantorError.NoneError,
        { Answer: not null } => OnBusinessError(answer.Code),
        _ => OnFail(answer.Code),
    };

    private VantorError OnBusinessError(int code) => VantorError.Instantiated(Refused, "10", code);

    private VantorError OnFail(int code) => VantorError.Instantiated(
        code switch
        {
            3000 or 4000 => NotReached,
            5000 or ServiceAnswer.Unreadable or 6000 => Unreadable,
            _ => Failed,
        },
        "20",
        code);
}
