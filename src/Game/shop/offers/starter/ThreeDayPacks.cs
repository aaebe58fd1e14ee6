/*
 * Works out from a pack's purchase flag, purchase date and three claim states whether it can be
 * sold, is still owed or has a day to claim. Nothing is cached: the answers that depend on time
 * compare with the clock at each read, and MarkClaimed writes to the status fields that the other
 * members read.
 */
namespace kwb.UI;

/// <summary>Where a three-day pack stands now, which may be later than the server was asked. Days count from 0.</summary>
public static class ThreeDayPacks
{
    extension(NewStarterPackData pack)
    {
        public bool IsOnSale => !pack.is_bought && Clock.UnixSeconds < pack.Expiry;
        public bool IsOwed => pack.is_bought && Days.Any(day => !pack.IsClaimed(day));
        public bool HasDayToClaim => Days.Any(day => pack.CanClaim(day));

        /// <summary>Unix seconds.</summary>
        public long StartOf(int day) => pack.bought_date + day * Period.DaySeconds;

        // Days other than 0 and 1 fall through to the third, without a range check.
        public bool IsClaimed(int day) =>
            (
                day == 0 ? pack.status_day_1
                : day == 1 ? pack.status_day_2
                : pack.status_day_3
            ) == StarterPackBuyStatus.CLAIMED;

        // Day 0 opens at bought_date and day 2 two day-lengths later; an opened day does not
        // lapse.
        public bool CanClaim(int day) =>
            pack.is_bought && !pack.IsClaimed(day) && Clock.UnixSeconds >= pack.StartOf(day);

        public List<BaseRewardData> ItemsOf(int day) =>
            day == 0 ? pack.ItemListDay1
            : day == 1 ? pack.ItemListDay2
            : pack.ItemListDay3;

        public void MarkClaimed()
        {
            foreach (var day in Days)
                pack.MarkClaimed(day);
        }

        public void MarkClaimed(int day)
        {
            // A ref local, so that the assignment below reaches the chosen field and not a copy.
            ref var status = ref day == 0
                ? ref pack.status_day_1
                : ref day == 1 ? ref pack.status_day_2 : ref pack.status_day_3;
            status = StarterPackBuyStatus.CLAIMED;
        }
    }

    private static IEnumerable<int> Days => Enumerable.Range(0, NewStarterPackData.DayCount);
}
