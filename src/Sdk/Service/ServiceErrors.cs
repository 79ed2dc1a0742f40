namespace Vantor.SDK;

/// <summary>An operation's codes for what can become of it.</summary>
/// <param name="Failed">No answer, or a status that isn't one.</param>
/// <param name="Refused">The service said no.</param>
/// <param name="Incomplete">The answer lacks what was asked for. Without it, that is unreadable, too.</param>
public sealed record ServiceErrors(string Failed, string Unreadable, string Refused, string Incomplete = "")
{
    internal VantorError ForIncomplete => Incomplete == "" ? For(new(ServiceAnswer.Unreadable, null)) : new(Incomplete, "20", new("-1"));

    internal VantorError For(ServiceAnswer answer) => answer switch
    {
        { Code: 0 } => VantorError.NoneError,
        { Answer: not null } => new(Refused, "10", new($"{answer.Code}")),
        { Code: ServiceAnswer.Unreadable } => new(Unreadable, "20", new($"{answer.Code}")),
        _ => new(Failed, "20", new($"{answer.Code}")),
    };
}
