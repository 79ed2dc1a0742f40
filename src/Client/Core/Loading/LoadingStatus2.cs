namespace Vantor.Controller.Loading;

/// <summary>The state of a loading step.</summary>
public enum LoadingStatus2
{
    Loading_Begin = 0,
    Loading_Working = 1,
    Loading_Over = 2,

    /// <summary>The step has failed and will be tried again.</summary>
    Loading_Retry = 3,

    /// <summary>Loading can't continue. The player has been told.</summary>
    Loading_Error = 4,

    /// <summary>The step asks for its tasks to be started again.</summary>
    Loading_Break = 5,
}
