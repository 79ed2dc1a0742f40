namespace Vantor.SDK;

/// <summary>An operation's codes for what can become of it.</summary>
/// <param name="Failed">No answer, or a status that isn't one.</param>
/// <param name="NotReached">The request layer couldn't even send it.</param>
/// <param name="Refused">The service said no.</param>
/// <param name="Incomplete">The answer lacks what was asked for. Without it, that is unreadable, too.</param>
internal sealed record ServiceErrors(string Failed, string NotReached, string Unreadable, string Refused, string Incomplete = "")
{
    public VantorError ForIncomplete => Incomplete == "" ? For(new(ServiceAnswer.Unreadable, null)) : VantorError.Instantiated(Incomplete, "20");

    public VantorError For(ServiceAnswer answer) => answer switch
    {
        { Code: 0 } => VantorError.NoneError,
        { Answer: not null } => VantorError.Instantiated(Refused, "10", answer.Code),
        { Code: 3000 or 4000 } => VantorError.Instantiated(NotReached, "20", answer.Code),
        { Code: 5000 or ServiceAnswer.Unreadable or 6000 } => VantorError.Instantiated(Unreadable, "20", answer.Code),
        _ => VantorError.Instantiated(Failed, "20", answer.Code),
    };
}
