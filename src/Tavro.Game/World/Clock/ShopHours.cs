namespace Tavro.Game;

/// <summary>When shops do business.</summary>
public static class ShopHours
{
    extension(SOShopData shop)
    {
        /// <summary>Without hours it is never open.</summary>
        public bool IsOpen() => TavroUIDayAndNightTime.core is { } clock && shop.openTime.Contains(clock.GetTimeEvent());
    }
}
