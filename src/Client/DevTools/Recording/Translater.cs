using Vantor.Data.Serialize;

namespace Orlen.Butterfly
{
    /// <summary>The recorder of battles: saves their events to a file, for later analysis.</summary>
    public static class Translater
    {
        /// <summary>Whether <see cref="TrialRecorder"/> can record battles. It records only practice battles.</summary>
        public static bool Enable { get; set; } = true;

        /// <summary>The folder of the recordings. If the path is empty, nothing is saved.</summary>
        public static string SavePath { get; set; } = "";

        private static CacheFile? curCacheFile;

        /// <summary>Begins a new recording, in place of the last one.</summary>
        public static void BeginCache(ulong battleId, int combatType, params ulong[] userIds)
        {
            if (Enable)
            {
                curCacheFile = new() { BattleID = battleId, eCombatType = combatType, UserIDs = userIds, dateTime = DateTime.Now.ToString(global::System.Globalization.CultureInfo.CurrentCulture) };
            }
        }

        /// <summary>Adds an event to the current recording of a battle.</summary>
        /// <param name="record">The event.</param>
        public static void AddNewCache(CacheRec record)
        {
            if (Enable)
            {
                curCacheFile?.recList.Add(record);
            }
        }

        /// <summary>Returns the current recording; null if there is none, or if recording is off. Despite the name, further events are still added to it.</summary>
        public static CacheFile? EndCache() => Enable ? curCacheFile : null;

        /// <summary>Saves a recording as a file in <see cref="SavePath"/>. Does nothing if recording is off or the path is empty.</summary>
        public static void SaveCache2File(CacheFile record)
        {
            if (!Enable || SavePath == "")
            {
                return;
            }
            Directory.CreateDirectory(SavePath);
            var time = DateTime.Now.ToString(global::System.Globalization.CultureInfo.CurrentCulture).Replace('/', '-').Replace(':', '-').Replace(' ', '-');
            var file = Path.Combine(SavePath, $"rec{time}.btf");
            File.WriteAllBytes(file, ObjectFormat.Write(record));
            Log.Info($"The battle is recorded in {file}");
        }
    }

    /// <summary>The recording of a battle.</summary>
    public sealed class CacheFile
    {
        public ulong BattleID;

        /// <summary>The kind of battle, an <c>E_CombatType</c>.</summary>
        public int eCombatType;
        public ulong[] UserIDs = [];
        public string dateTime = "";
        public List<CacheRec> recList = [];
    }

    /// <summary>An event in a battle. It lasts from the frame <see cref="bFps"/> to the frame <see cref="eFps"/>.</summary>
    public sealed class CacheRec
    {
        public AutoGenerate.TranslaterDefine.MsgTypes actionType;

        /// <summary>Number of the logic frame in which the event begins.</summary>
        public int bFps;

        /// <summary>Number of the logic frame in which the event ends.</summary>
        public int eFps;

        /// <summary>Ids of the entities or players that take part, the attacker first. For an answer to a player's order, the id of the army.</summary>
        public List<int> recUnits = [];
    }
}

namespace Orlen.Butterfly.AutoGenerate
{
    public static class TranslaterDefine
    {
        /// <summary>The kinds of events in a recording.</summary>
        public enum MsgTypes
        {
            Create_Player,
            Create_Entity,
            Move_Hero,
            /// <summary>An island has moved.</summary>
            Move_Home,
            Lock_Target,
            Entity_Attack,
            Entity_GetHit,
            BuffAction,
            Entity_Dead,
            /// <summary>A unit was interrupted.</summary>
            Cancel_Bev,
            Sync_PlayerHP,
            Sync_Property,
            /// <summary>The battle rules have answered a player's order.</summary>
            Confirm_OP,
            Battle_End,
        }
    }
}
