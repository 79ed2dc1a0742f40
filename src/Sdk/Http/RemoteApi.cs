namespace Vantor.SDK;

/// <summary>Which failed calls are reported, as the app configuration has it.</summary>
/// <param name="Off">1: none.</param>
/// <param name="Filter">A bit for each hundred of the statuses from 100 on.</param>
internal sealed record RemoteApi(int Off = 0, int Filter = 0b11000)
{
    /// <summary>What brought no status is always reported, and 200 never.</summary>
    public bool IsReported(int status) => Off != 1 && status switch
    {
        200 => false,
        >= 100 and < 600 => (Filter & (1 << ((status / 100) - 1))) != 0,
        _ => true,
    };
}
