namespace Vantor;

/// <summary>Numbers as rows of digits.</summary>
public static partial class Utility
{
    /// <summary>0 for what is no digit.</summary>
    public static int Char2Int(char c) => char.IsAsciiDigit(c) ? c - '0' : 0;

    /// <summary>The first digit, negative for a negative number, and how many there are.</summary>
    public static int GetHighest(int num, out int digits)
    {
        for (digits = 1; num is > 9 or < -9; digits++)
        {
            num /= 10;
        }
        return num;
    }

    /// <summary>Writes a number in front of another: 1 and 234 give 1234.</summary>
    public static int AddHeadNum(int head, int num)
    {
        GetHighest(num, out var digits);
        for (; digits > 0; digits--)
        {
            head *= 10;
        }
        return head + num;
    }

    /// <summary>The same, unless the number begins with this digit already.</summary>
    public static int SetConstHeadNum(int head, int num) => GetHighest(num, out _) == head ? num : AddHeadNum(head, num);

    public static string Add0BeforeDigits(int num) => num > 9 ? num.ToString() : $"0{num}";
}
