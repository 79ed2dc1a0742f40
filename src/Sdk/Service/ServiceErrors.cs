namespace Vantor.SDK;

/// <summary>An operation's codes for what can become of it.</summary>
/// <param name="Failed">No answer, or a status that isn't one.</param>
/// <param name="Refused">The service said no.</param>
/// <param name="Incomplete">The answer lacks what was asked for. Without it, that is unreadable, too.</param>
internal sealed record ServiceErrors(string Failed, string Unreadable, string Refused, string Incomplete = "")
{
    internal VantorError ForIncomplete => Incomplete == "" ? For(new(ServiceAnswer.Unreadable, null)) : VantorError.Instantiated(Incomplete, "20");

    internal VantorError For(ServiceAnswer answer) => answer switch
    {
        { Code: 0 } => VantorError.NoneError,
        { Answer: not null } => VantorError.Instantiated(Refused, "10", answer.Code),
        { Code: ServiceAnswer.Unreadable } => VantorError.Instantiated(Unreadable, "20", answer.Code),
        _ => VantorError.Instantiated(Failed, "20", answer.Code),
    };
}
