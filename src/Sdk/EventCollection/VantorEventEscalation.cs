namespace Vantor.SDK;

/// <summary>
/// Raises the level of an event, which is the sum of this value and its <see cref="VantorEventImportance"/>. The app configuration says which levels are
/// recorded.
/// </summary>
public enum VantorEventEscalation
{
    None = 0,
    Level1 = 1,
    Level2 = 2,
}
