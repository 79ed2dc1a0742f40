namespace Vantor.SDK;

public enum VantorEventImportance
{
    Undefined = 0,
    Basic = 1,
    Important = 4,
    Crucial = 7,
}
