namespace Vantor.SDK;

/// <summary>Where he plays.</summary>
/// <param name="LineId">One of several games side by side on that server.</param>
public sealed record VantorGameServer(int ServerId, string LineId);
