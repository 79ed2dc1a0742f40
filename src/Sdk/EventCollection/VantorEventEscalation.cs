namespace Vantor.SDK;

/// <summary>How far an event is passed on. With its <see cref="VantorEventImportance"/> it makes the event's level.</summary>
public enum VantorEventEscalation
{
    None = 0,
    Level1 = 1,
    Level2 = 2,
}
