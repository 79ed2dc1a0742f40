namespace Vantor.SDK;

/// <summary>How far an event is escalated. The event's level is the sum of this value and its <see cref="VantorEventImportance"/>.</summary>
public enum VantorEventEscalation
{
    None = 0,
    Level1 = 1,
    Level2 = 2,
}
