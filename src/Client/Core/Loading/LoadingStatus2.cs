namespace Vantor.Controller.Loading;

/// <summary>How far a step of loading is.</summary>
public enum LoadingStatus2
{
    Loading_Begin = 0,
    Loading_Working = 1,
    Loading_Over = 2,

    /// <summary>Something has failed and will be tried again.</summary>
    Loading_Retry = 3,

    /// <summary>Loading can't go on. The player knows.</summary>
    Loading_Error = 4,

    /// <summary>The step wants its tasks started once more.</summary>
    Loading_Break = 5,
}
