namespace Vantor.SDK;

/// <summary>How important an event is. Its level is the sum of this value and its <see cref="VantorEventEscalation"/>.</summary>
public enum VantorEventImportance
{
    Undefined = 0,
    Basic = 1,
    Important = 4,
    Crucial = 7,
}
