namespace Vantor.SDK;

/// <summary>An operation's codes for what can become of it.</summary>
/// <param name="Failed">No answer, or a status that isn't one.</param>
/// <param name="Refused">The service said no.</param>
public sealed record ServiceErrors(string Failed, string Unreadable, string Refused)
{
    internal VantorError For(ServiceAnswer answer) => answer switch
    {
        { Code: 0 } => VantorError.NoneError,
        { Answer: not null } => new(Refused, "10", new($"{answer.Code}")),
        { Code: ServiceAnswer.Unreadable } => new(Unreadable, "20", new($"{answer.Code}")),
        _ => new(Failed, "20", new($"{answer.Code}")),
    };
}
