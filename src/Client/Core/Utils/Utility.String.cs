using System.Globalization;
using System.Text;

namespace Vantor;

public static partial class Utility
{
    /// <summary>Texts with numbered gaps, for battles that write many of them: one builder a thread serves them all.</summary>
    public static class String
    {
        private const int _usualLength = 1024;

        [ThreadStatic]
        private static StringBuilder? s_CachedStringBuilder;

        public static string Format(string format, params ReadOnlySpan<object?> args)
        {
            if (format == null)
            {
                throw new ArgumentNullException(nameof(format), "Format is invalid.");
            }
            var text = s_CachedStringBuilder ??= new StringBuilder(_usualLength);
            return text.Clear().AppendFormat(CultureInfo.CurrentCulture, format, args).ToString();
        }
    }
}
