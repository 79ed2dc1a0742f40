namespace Vantor.LocalServices;

/// <summary>What can go wrong with an answer, so that tests see how a client bears it. The request itself has been done.</summary>
public enum WebTrouble
{
    None,

    /// <summary>No answer comes until the trouble is over.</summary>
    Stuck,

    /// <summary>The line ends without a word.</summary>
    Lost,

    /// <summary>The line ends in the middle.</summary>
    Cut,

    /// <summary>Half of the answer comes as if it were all.</summary>
    Half,

    /// <summary>Status 500, and a page that says so.</summary>
    Failure,

    /// <summary>A page as hotels have it, which is no answer to anything.</summary>
    Page,

    /// <summary>It never ends.</summary>
    Endless,
}
