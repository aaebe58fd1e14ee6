namespace kwb.Data;

public static class TaskStatuses
{
    extension(TaskStatus)
    {
        /// <summary>How anything stands that is earned and then claimed.</summary>
        /// <param name="notYet">Some records say <see cref="TaskStatus.None"/> until it is earned.</param>
        public static TaskStatus Of(bool isEarned, bool isClaimed, TaskStatus notYet = TaskStatus.Inprogress) =>
            isClaimed ? TaskStatus.Claimed
            : isEarned ? TaskStatus.Completed
            : notYet;
    }
}
