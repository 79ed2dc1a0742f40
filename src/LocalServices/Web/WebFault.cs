namespace Vantor.LocalServices;

/// <summary>Faults of an answer that tests can simulate, to see how a client handles them. The request itself has been processed.</summary>
public enum WebFault
{
    None,

    /// <summary>The answer isn't sent until the fault is removed.</summary>
    Stuck,

    /// <summary>The connection ends without an answer.</summary>
    Lost,

    /// <summary>The connection ends in the middle of the answer.</summary>
    ClosedMidAnswer,

    /// <summary>Half of the answer is sent, as if it were complete.</summary>
    HalfAnswer,

    /// <summary>Status 500, with a web page.</summary>
    Failure,

    /// <summary>A web page instead of the answer, as from a public network that asks users to sign in first.</summary>
    HtmlPage,

    /// <summary>The answer never ends.</summary>
    Endless,
}
