using System.Globalization;
using System.Text;
using Vantor.Game.GameResources.Data;

namespace Vantor;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class Utility
{
    /// <summary>The ids that <see cref="Internal_GetMgrActorID"/> returns are greater than this value.</summary>
    public const int Mgr_ACTOR_ID_THRESHOLD = 300_000;

    /// <summary>Returns a new id for a manager: an entity that carries data of the whole battle. Ids repeat after three million.</summary>
    public static int Internal_GetMgrActorID() => NextId(3_000_000) + Mgr_ACTOR_ID_THRESHOLD;

    /// <summary>Limits a value to a range. The two limits can be in any order.</summary>
    public static float MathClamp(float value, float a, float b) => Math.Clamp(value, Math.Min(a, b), Math.Max(a, b));

    public static int IntClamp(int value, int min, int max) => (int)LongClamp(value, min, max);

    public static long LongClamp(long value, long min, long max) => MathUtil.ClampLong(value, min, max);

    public static float FloatClamp(float value, float min, float max) => value < min ? min : Math.Min(value, max);

    public static float FloatClamp01(float value) => FloatClamp(value, 0, 1);

    public static EngineObject? LoadAbObj(AssetInfo? info) => info == null ? null : AssetBundleLoader.GetInstance().SyncLoadAsset(info);

    /// <summary>
    /// Returns the text in a setting of the animation table, or an empty text if the setting has another type. Settings are stored as EffectConfig: the
    /// value is in Trigger, and its type in SkillBevID (0 text, 1 number, 2 truth value).
    /// </summary>
    public static string GetStringValue(EffectConfig? config) => config is { SkillBevID: 0 } ? config.Trigger : "";

    /// <summary>Returns the truth value in a setting of the animation table, or false if the setting has another type.</summary>
    public static bool GetBooleanValue(EffectConfig? config) => config is { SkillBevID: 2, Trigger: "t" };

    public static string? ListToStr<T>(IReadOnlyCollection<T> list, char separator) => list.Count == 0 ? null : string.Join(separator, list);

    /// <summary>Writes a dictionary as text such as "a,1;b,2"; returns null if it is empty.</summary>
    public static string? DicToStr<K, V>(IReadOnlyCollection<KeyValuePair<K, V>> dic, char separator) =>
        dic.Count == 0 ? null : string.Join(separator, dic.Select(static entry => $"{entry.Key},{entry.Value}"));

    /// <summary>Reads a dictionary from text such as "a,1;b,2"; null if the text is empty. Skips entries without a comma. Throws if a key occurs twice.</summary>
    public static Dictionary<string, string>? StrToDic(string? text, char separator) =>
        text.IsNullOrEmpty()
            ? null
            : text!.Split(separator).Select(static piece => piece.Split(',')).Where(static parts => parts.Length > 1).ToDictionary(static parts => parts[0], static parts => parts[1]);

    /// <summary>Returns the value of a digit, or 0 for any other character.</summary>
    public static int Char2Int(char c) => char.IsAsciiDigit(c) ? c - '0' : 0;

    /// <summary>Puts a digit in front of a number, unless the number already begins with it.</summary>
    public static int SetConstHeadNum(int head, int num) => GetHighest(num, out _) == head ? num : AddHeadNum(head, num);

    public static string Add0BeforeDigits(int num) => num > 9 ? num.ToString() : $"0{num}";

    /// <summary>Reads and converts files.</summary>
    public static class Loader
    {
        /// <summary>Reads a text and converts it. An empty text gives the default value.</summary>
        public static async Task<T?> LoadFile_ByStream<T>(Stream stream, Func<string, T> convert)
        {
            using var reader = new StreamReader(stream, Encoding.UTF8);
            var text = await reader.ReadToEndAsync();
            return text == "" ? default : convert(text);
        }

        public static async Task<T?> LoadFile2String_ByPath<T>(string filePath, Func<string, T> convert) => await LoadFile_ByStream(File.OpenRead(filePath), convert);

        /// <summary>Reads and converts a file on the caller's thread.</summary>
        public static Task<T?> LoadFile2Stream_ByPath<T>(string filePath, Func<Stream, T>? convert)
        {
            try
            {
                using var file = File.OpenRead(filePath);
                return Task.FromResult(convert == null ? default : convert(file));
            }
            catch (Exception error)
            {
                return Task.FromException<T?>(error);
            }
        }
    }

    /// <summary>Formats texts. Each thread reuses one builder, to save memory.</summary>
    public static class String
    {
        private const int _usualLength = 1024;

        [ThreadStatic]
        private static StringBuilder? s_CachedStringBuilder;

        public static string Format(string format, object?[] args) =>
            Format(format, format != null && args == null ? throw new ArgumentNullException(nameof(args), "Args is invalid.") : args.AsSpan());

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

    /// <summary>Converts between dates and seconds since 1970.</summary>
    public static class DateTime
    {
        /// <summary>Returns the date and time in UTC. The result has the kind <c>Unspecified</c>.</summary>
        public static global::System.DateTime GetUtcDateTimeFromTimeStamp(long ts) => new global::System.DateTime(1970, 1, 1).AddSeconds(ts);

        /// <summary>Returns the date and time in the player's time zone.</summary>
        public static global::System.DateTime GetDateTimeFromUnixTimeStamp(long uTimeStamp) => DateTimeOffset.FromUnixTimeSeconds(uTimeStamp).LocalDateTime;

        public static long GetUnixTimeStampFromNowTime() => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

        /// <summary>Not a correct Unix time: returns the seconds since 1970, minus the offset of the player's time zone from UTC.</summary>
        public static long GetUnixTimeStampFromUtcNowTime() => GetUnixTimeStampFromNowTime() - (long)DateTimeOffset.Now.Offset.TotalSeconds;
    }
}
