using System.Runtime.CompilerServices;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Whoever plays: what else could be known of him beside his game.</summary>
public static class TavroUserDataSettings
{
    private static readonly ConditionalWeakTable<TavroUserData, User> _users = [];

    extension(TavroUserData user)
    {
        /// <summary>His own settings; none before the first game.</summary>
        public static TavroSaveConfig? GetConfig() => Current?.Config;

        /// <summary>By which a shop or a network knows him.</summary>
        public static string ConnectionID
        {
            get => Current?.ConnectedUserID ?? "";
            set => Current?.ConnectedUserID = value;
        }

        /// <summary>Keeps a value in the preferences of a slot.</summary>
        public void Save<T>(string id, T value, int index) where T : IParsable<T> => TavroSavePref.Save(id, value, index);
    }

    private static User? Current => TavroUserData.core is { } user ? _users.GetOrCreateValue(user) : null;

    private sealed class User
    {
        public TavroSaveConfig Config { get; } = new();
        public string ConnectedUserID { get; set; } = "";
    }
}
