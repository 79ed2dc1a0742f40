namespace Vantor;

/// <content>Calculations with decimal digits.</content>
public static partial class Utility
{
    /// <summary>Returns the first digit, negative for a negative number, and the number of digits.</summary>
    public static int GetHighest(int num, out int digits)
    {
        for (digits = 1; num is > 9 or < -9; digits++)
        {
            num /= 10;
        }
        return num;
    }

    /// <summary>Puts a number in front of another: 1 and 234 give 1234.</summary>
    public static int AddHeadNum(int head, int num)
    {
        GetHighest(num, out var digits);
        for (; digits > 0; digits--)
        {
            head *= 10;
        }
        return head + num;
    }
}
